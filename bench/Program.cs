using BenchmarkDotNet.Running;

// dotnet run -c Release --project bench -- --filter '*Crowd*'
// dotnet run -c Release --project bench -- drawing          opens a window; "drawing calls" leaves the pixels out
// dotnet run -c Release --project bench -- levels
// tools/hitches                                                frames that take too long
if (args is ["levels"]) Brindle.Bench.LevelReport.Print();
else if (args is ["hitches", .. var names]) Brindle.Bench.HitchReport.Print(names);
else if (args is ["drawing", ..]) Brindle.Bench.DrawingReport.Print(pixels: args.Length == 1);
else BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run(args);
