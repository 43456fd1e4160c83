namespace Brindle.Game;

// What a level looks like on the map. The places in its template: 0 the inner mark, 1 the disc, 2 the mark of what is done, 4 and 7 two
// rings, 5 the stars, 6 the title; image 0 is hidden from the current level on, object 0 is there after it; texts 1 and 2 are title and number.
public sealed partial class MapController
{
    void ShowReached(UIAssigner point)
    {
        var disc = point._Transforms[1].Get<Image>()!;
        (disc.Sprite, disc.Color) = (NormalPoint, NormalColor);
        Size(point, mark: .6f, disc: .9f);
        point._SceneObjects[0].Active = false;
        point._Images[2].Color = Color.White;
        Show(point, done: true, current: false);
    }

    void ShowLater(UIAssigner point)
    {
        point._Images[0].Object.Active = false;
        point._Images[2].Color = lightColor;
        point._SceneObjects[0].Active = true;
        point._Transforms[1].LocalScale = new(.8f);
        Show(point, done: false, current: false);
    }

    /// <summary>It glows, and rings go out from it.</summary>
    void ShowCurrent(UIAssigner point, string missionTitle)
    {
        point._Images[0].Object.Active = false;
        Size(point, mark: .9f, disc: .9f);
        Show(point, done: false, current: true);
        point._Texts[1].Value = missionTitle;
        point._Texts[2].Value = $"{Hub.SC_GlobalLevelIndex}";

        point.Get<Image>()!.ColorTo(SelectedColor, .3f).Repeat(how: Loops.BackAndForth);
        point._Transforms[0].ScaleTo(new(.95f), .3f).Repeat(how: Loops.BackAndForth);
        GoOut(point._Transforms[4], point._Images[1], 1.5f, 2);
        GoOut(point._Transforms[7], point._Images[4], 1, 1.6f);
    }

    static void GoOut(SceneObject ring, Image image, float from, float to)
    {
        ring.ScaleTo(new(to), .6f).From(new(from)).Repeat();
        image.FadeTo(0, .6f).Repeat();
    }

    static void Size(UIAssigner point, float mark, float disc) =>
        (point._Transforms[0].LocalScale, point._Transforms[1].LocalScale) = (new(mark), new(disc));

    static void Show(UIAssigner point, bool done, bool current)
    {
        point._Transforms[2].Active = done;
        foreach (var part in (int[])[4, 6, 7]) point._Transforms[part].Active = current;
    }

    static void ShowStars(UIAssigner point, int stars)
    {
        point._Transforms[5].Active = stars >= 0;
        var each = point._Transforms[5].Get<ScreenAssigner>()!;
        each._Panel01!.Active = stars > 0;
        each._Panel02!.Active = stars > 1;
        each._Panel03!.Active = stars > 2;
    }
}
