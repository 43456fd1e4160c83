using BenchmarkDotNet.Running;

// dotnet run -c Release --project bench -- --filter '*Crowd*'
// dotnet run -c Release --project bench -- drawing          opens a window
// dotnet run -c Release --project bench -- levels
if (args is ["levels"]) Brindle.Bench.LevelReport.Print();
else if (args is ["drawing"]) Brindle.Bench.DrawingReport.Print();
else BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run(args);
