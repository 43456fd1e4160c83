/*
 * Dresses one point of the map for its state and sets what its button answers. MapAnim calls
 * ShowReached or ShowLater for a point, then ShowStars, and for the current level ShowCurrent
 * last. ShowCurrent builds on ShowReached, whose disc and open lock it keeps, so it has to come
 * after it.
 */
namespace Brindle.Game;

// What a level looks like on the map.
public sealed partial class MapController
{
    void ShowReached(MapPointView point)
    {
        (point.Disc.Sprite, point.Disc.Color) = (NormalPoint, NormalColor);
        Size(point, mark: .6f, disc: .9f);
        point.Lock.Active = false;
        Answer(point.Button, () => Tell("This one is done. The way leads on"));
        point.Icon.Color = Color.White;
        Show(point, done: true, current: false);
    }

    /// <summary>Pressed, it tells how many levels lie before it. The next one is open to who has won this one already, and plays it again.</summary>
    void ShowLater(MapPointView point, int levelsBefore)
    {
        // MapAnim passes i + 1 - levelNumber: with level 3 current, the point at index 3 gets 1
        // and the one at index 5 gets 3.
        var open = levelsBefore == 1 && Hub.GetLevelStar >= 0;
        Answer(point.Button, open ? Hub.ReturnHomeFromSettings : () => Tell(levelsBefore == 1 ? "Win this mission to open the next one" : $"Win {levelsBefore} missions to get there"));
        point.Icon.Color = lightColor;
        point.Lock.Active = !open;
        point.Disc.Object.LocalScale = new(.8f);
        Show(point, done: false, current: false);
    }

    /// <summary>It glows, and rings go out from it.</summary>
    void ShowCurrent(MapPointView point, string missionTitle)
    {
        Size(point, mark: .9f, disc: .9f);
        Show(point, done: false, current: true);
        point.Title.Value = missionTitle;
        point.Number.Value = $"{Hub.SC_GlobalLevelIndex}";
        // Takes the place of the answer that ShowReached gave, since Answer clears the button
        // first.
        Answer(point.Button, () => Tell("You are here"));

        point.Get<Image>()!.ColorTo(SelectedColor, .3f).Repeat(how: Loops.BackAndForth);
        point.Mark.ScaleTo(new(.95f), .3f).Repeat(how: Loops.BackAndForth);
        GoOut(point.OuterRing, 1.5f, 2);
        GoOut(point.InnerRing, 1, 1.6f);
    }

    static void GoOut(Image ring, float from, float to)
    {
        // Growing and fading both take .6 seconds, so the ring is gone just as it reaches its full
        // size.
        ring.Object.ScaleTo(new(to), .6f).From(new(from)).Repeat();
        ring.FadeTo(0, .6f).Repeat();
    }

    static void Size(MapPointView point, float mark, float disc) =>
        (point.Mark.LocalScale, point.Disc.Object.LocalScale) = (new(mark), new(disc));

    /// <summary>
    /// Sets both signs either way, so ShowCurrent also takes back the done sign of ShowReached.
    /// </summary>
    static void Show(MapPointView point, bool done, bool current)
    {
        point.Done.Active = done;
        point.Here.Active = point.OuterRing.Object.Active = point.InnerRing.Object.Active = current;
    }

    static void ShowStars(MapPointView point, int stars)
    {
        // A negative number hides the whole row, while 0 shows it with no star lit; 2 lights the
        // stars at 0 and 1.
        point.StarsRow.Active = stars >= 0;
        foreach (var (i, star) in point.Stars.Index()) star.Active = i < stars;
    }
}
