using Brindle;
using Brindle.Desktop;

var options = Options.Read(args);
if (options.Misunderstood != null)
{
    Console.Error.WriteLine($"Not understood: {options.Misunderstood}\n\n{Options.Words}");
    return 2;
}
if (options.Help)
{
    Console.WriteLine(Options.Words);
    return 0;
}
return options.Check ? Check(options) : Window.Play(options);

static int Check(Options options)
{
    Log.Out = _ => { };                     // its problems are told below
    Loop.Start(new() { Content = options.Content });
    var problems = Content.Check();
    foreach (var problem in problems) Console.WriteLine(problem);
    Console.WriteLine(problems.Count == 1 ? "1 mistake" : $"{problems.Count} mistakes");
    return problems.Count == 0 ? 0 : 1;
}
