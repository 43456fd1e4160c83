using BenchmarkDotNet.Running;

// dotnet run -c Release --project bench -- --filter '*Crowd*'
BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run(args);
