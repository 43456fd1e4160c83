/*
 * Syncs the assets that read tables and saves those that changed. Unknown names end the run with 1
 * before anything is synced; after that a reader that fails doesn't keep the others from their
 * turn. ReadGoogleSheets.Changed carries the assets from a Sync to the saving loop, so it is
 * cleared before each reader.
 */
using Brindle;
using Brindle.Toolkit;

// Brings tables into the assets that read them: import CONTENT TABLES [asset ...]
var (content, wanted) = (args[0], args[2..]);
ReadGoogleSheets.Address = args[1];
Content.Open(content);
var names = Content.List("assets/Tables").ToList();
var unknown = wanted.Except(names).ToList();
if (unknown.Count > 0)
{
    Log.Error($"No table is called '{string.Join("' or '", unknown)}'. There are: {string.Join(", ", names)}");
    return 1;
}
var readers = names.Where(name => wanted.Length == 0 || wanted.Contains(name)).Select(name => Assets.Find("Tables/" + name)).OfType<ISheetReader>().ToList();

// Having no reader at all counts as failed, so the run returns 1 then too.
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
