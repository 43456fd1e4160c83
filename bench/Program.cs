using BenchmarkDotNet.Running;

// dotnet run -c Release --project bench -- --filter '*Crowd*'
// dotnet run -c Release --project bench -- drawing          opens a window; "drawing calls" leaves the pixels out; may name levels
// dotnet run -c Release --project bench -- frames           opens a window; how many a second without a graphics card; may name levels
// dotnet run -c Release --project bench -- levels
// dotnet run -c Release --project bench -- memory           opens a window
// dotnet run -c Release --project bench -- start            opens a window; how long until one can play
// tools/hitches                                                frames that take too long
if (args is ["levels"]) Brindle.Bench.LevelReport.Print();
else if (args is ["frames", .. var fights]) Brindle.Bench.FrameRateReport.Print(fights);
else if (args is ["start"]) Brindle.Bench.StartReport.Print();
else if (args is ["memory"]) Brindle.Bench.MemoryReport.Print();
else if (args is ["hitches", .. var names]) Brindle.Bench.HitchReport.Print(names);
else if (args is ["drawing", "calls", .. var unfilled]) Brindle.Bench.DrawingReport.Print(pixels: false, unfilled);
else if (args is ["drawing", .. var filled]) Brindle.Bench.DrawingReport.Print(pixels: true, filled);
else BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run(args);
