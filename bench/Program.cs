using BenchmarkDotNet.Running;

// dotnet run -c Release --project bench -- --filter '*Crowd*'
// dotnet run -c Release --project bench -- drawing          opens a window
if (args is ["drawing"]) Brindle.Bench.DrawingReport.Print();
else BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run(args);
