using Brindle;
using Brindle.Desktop;
using Brindle.Game;

GC.KeepAlive(typeof(GManager));             // in a program that is a single file, content only finds what the program refers to
var options = Options.Read(args);
Notice.Attended &= options.Picture == null;
if (options.Misunderstood != null)
{
    Notice.Show($"Not understood: {options.Misunderstood}\n\n{Options.Words}");
    return 2;
}
if (options.Help)
{
    Notice.Answer(Options.Words);
    return 0;
}
return options.Check ? Check(options) : Window.Play(options);

static int Check(Options options)
{
    Log.Out = _ => { };                     // its problems are told below
    Loop.Start(new() { Content = options.Content });
    var problems = Content.Check();
    Notice.Answer(string.Join('\n', [.. problems, problems.Count == 1 ? "1 mistake" : $"{problems.Count} mistakes"]));
    return problems.Count == 0 ? 0 : 1;
}
