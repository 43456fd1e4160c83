using Brindle.Desktop;

if (Options.Read(args) is { } options) Window.Play(options);
else Console.WriteLine(Options.Help);
