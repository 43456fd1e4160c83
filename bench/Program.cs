using BenchmarkDotNet.Running;

// dotnet run -c Release --project bench -- --filter '*Crowd*'
// dotnet run -c Release --project bench -- drawing          opens a window; "drawing calls" leaves the pixels out
// dotnet run -c Release --project bench -- levels
if (args is ["levels"]) Brindle.Bench.LevelReport.Print();
else if (args is ["drawing", ..]) Brindle.Bench.DrawingReport.Print(pixels: args.Length == 1);
else BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run(args);
