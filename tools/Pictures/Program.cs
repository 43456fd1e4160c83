/*
 * Chooses by the arguments after the folder what to picture: the stores, a level's moments with
 * four of them, a reel with five, and otherwise the fixed series at the end. That series plays on
 * through one game for its first four pictures, so their order matters, and then starts single
 * levels for the fights and the chase.
 */
using Brindle;
using Brindle.Game;
using Brindle.Pictures;
using Brindle.Tests;

// Takes the README's pictures anew, or those of a level's moments. It needs a display; tools/take-pictures and tools/film bring one along.
var photographer = new Photographer(folder: args[0]);
// Has to come first, since "stores" with three more words would also fit the next pattern.
if (args is [_, "stores", ..])
{
    Shelves.Take(photographer, args.ElementAtOrDefault(2));
    return;
}
if (args is [_, var level, var moment, var count, var quality])
{
    Film.Take(photographer, level, moment, int.Parse(count), int.Parse(quality));
    return;
}
var screens = () => GManager.instance._uiManager;
var onStart = () => GManager.Current is { IsLevelStarted: false } && screens().StartScreen.ActiveInScene && !Gamer.NewsAreOpen;
if (args.Length == 6)
{
    Reel.Take(photographer, args[1], args[2], int.Parse(args[3]), int.Parse(args[4]), int.Parse(args[5]));
    return;
}

photographer.Start();
photographer.Watch(4);
photographer.Take("start");
photographer.PlayUntil(() => GManager.Current is { IsLevelCompleted: true });
photographer.Watch(8);
photographer.Take("reward");
do
{
    photographer.PlayUntil(() => onStart() && Scenes.Current.Name == "Harbour4");
    photographer.Watch(4);
}
while (!onStart());                                     // there were news
photographer.Take("map");
photographer.PlayUntil(() => Gamer.Stores.Any(one => one.Store.Money.Value > 300 && one.Way.CurrentMenu!.ActiveInScene));
photographer.Watch(2);
photographer.Take("store");

photographer.TakeBest("fight", "Rooftops4", () => !screens().FocusSniperImage.Object.ActiveInScene && GManager.instance._playerManager.CurrentPlayerTrigger is { SlowMotion: false });
photographer.TakeBest("aim", "Rooftops3", () => screens().FocusSniperImage.Object.ActiveInScene);

photographer.Start("CoastRoad");
photographer.PlayUntil(() => Scenes.All<EnemyVanController>().Exists(van => van.dying));
photographer.PlayUntil(() => Scenes.All<Particles>().Exists(particles => particles is { Playing: true, Effect.FlashReach: > 15 }));
// All seven are saved under the same name, each over the one before, so the last stays: six waits
// of .05, or .3 seconds, after the first.
for (var i = 0; i < 7; i++)                              // fire only goes on while somebody sees it
{
    photographer.Take("chase");
    photographer.Watch(.05);
}
