using Brindle;
using Brindle.Toolkit;

// Brings tables into the assets that read them: import CONTENT TABLES [asset ...]
var (content, wanted) = (args[0], args[2..]);
ReadGoogleSheets.Address = args[1];
Content.Open(content);
var readers = Content.List("assets/Tables").Select(name => "Tables/" + name).Where(path => wanted.Length == 0 || wanted.Any(path.EndsWith)).Select(Assets.Find).OfType<ISheetReader>().ToList();
if (readers.Count == 0) Log.Error($"No table is called so. There are: {string.Join(", ", Content.List("assets/Tables"))}");

var (failed, changed) = (readers.Count == 0, false);
foreach (var reader in readers)
{
    ReadGoogleSheets.Changed.Clear();
    if (!reader.Sync())
    {
        failed = true;
        Console.WriteLine($"{reader}: nothing was changed.");
        continue;
    }
    foreach (var asset in ReadGoogleSheets.Changed)
        if (ContentWriter.Save(asset) is > 0 and var places)
        {
            changed = true;
            Console.WriteLine($"content/assets/{asset.Path}.json: {places} changed");
        }
}
if (!failed && !changed) Console.WriteLine("The game says the same as the tables already.");
return failed ? 1 : 0;
