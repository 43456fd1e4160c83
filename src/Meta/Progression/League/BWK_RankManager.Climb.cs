/*
 * Plays the climb on a short copy of the table: CreateLeagueListWithAnimation works out both
 * places and runs Climb, which scrolls the rows beneath the player's floating one and then lets it
 * land. SetAndSavePlayerRankData has to come first, since it keeps the old points that the start
 * is taken from.
 */
namespace Brindle.Meta;

// After a match: the player leaves his old place in the table and moves up to the new one.
public sealed partial class BWK_RankManager
{
    const int Around = 6;                               // so many rows are shown beyond both places

    public bool ShowLeagueListAnim = true;
    public float ScrollSlideAnimationTime = 1.5f, AutoCloseSelfTime = 2;

    /// <summary>Otherwise the list waits for a click.</summary>
    public bool AutoCloseSelf = true;
    public Template<LeagueClimbView> LeagueListAnim;
    public SceneObject ClimbParent;

    /// <summary>Whoever heard that it starts also hears that it is over, whatever happens in between.</summary>
    public EventList StartListAnimEvent, CompletedListAnimEvent;

    Routine? climb;

    public void CreateLeagueListWithAnimation()
    {
        StartListAnimEvent.Raise();
        // Both places are reckoned in the present league, so whoever has just come up from a lower
        // one starts at the last place, 99.
        var (from, to) = (PlaceWith(PlayerPreviousXP), ReturnPlayerOrder());
        if (ShowLeagueListAnim && Running && from != to) climb = Run(Climb(from, to));
        else CompletedListAnimEvent.Raise();
    }

    IEnumerator<Wait> Climb(int from, int to)
    {
        var list = LeagueListAnim.Make(parent: ClimbParent);
        try
        {
            // From 40 to 30 this takes rivals 24 to 45; near the table's end Take just yields
            // fewer.
            var first = Math.Max(to - Around, 0);
            var rows = new List<LeagueRowView>();
            foreach (var rival in RivalsIn(League).Skip(first).Take(from + Around - first))
            {
                rows.Add(_rankDataTemplate.Make(parent: list.Rows));
                rows[^1].Show(0, rival, own: false);
            }
            void StandAt(int place)
            {
                list.Own.Place.Value = $"{place + 1}.";
                // Rivals leave the player out, so from his place on they stand one further down:
                // with place 40, rival 39 shows 40 and rival 40 shows 42.
                foreach (var (i, row) in rows.Index()) row.Place.Value = $"{first + i + (first + i < place ? 1 : 2)}.";
            }
            list.Title.Value = _LeagueNames[League];
            list.Own.Show(from, Player, own: true);
            StandAt(from);
            list.NewGap.Object.Index = int.MaxValue;
            list.OldGap.Object.Index = from - first;
            list.Skip.OnClick += () => climb?.Stop();

            yield return Wait.Frames(2);                // until all have their places
            list.Table.At = Middle(list.Table, list.Rows, from - first, list.Rows.Children.Count - 1);
            yield return Wait.Frames(2);
            list.Own.Position = list.OldGap.Position;
            yield return .8f;

            list.NewGap.Object.Index = to - first;
            var row = list.OldGap.Size;
            // One gap closes while the other opens, so the rows beyond them hardly shift.
            list.OldGap.SizeTo(row with { Y = 0 }, .3f);
            list.NewGap.SizeTo(row, .3f);
            list.Own.Object.ScaleTo(Vector3.One * 1.06f, .3f);
            list.Tween(() => from, StandAt, to, ScrollSlideAnimationTime);
            yield return list.Table.Tween(() => list.Table.At, at => list.Table.At = at, Middle(list.Table, list.Rows, to - first, list.Rows.Children.Count - 1), ScrollSlideAnimationTime);
            yield return list.Own.Object.MoveTo(list.NewGap.Position, .4f);
            yield return list.Own.Object.ScaleTo(Vector3.One, .3f).With(Ease.BackOut);
            list.GoOn.Active = !AutoCloseSelf;
            // The endless wait ends with a click on Skip, whose Stop leads into the finally block.
            yield return AutoCloseSelf ? AutoCloseSelfTime : Wait.Until(() => false);
        }
        finally
        {
            list.Object.Destroy();
            if (Running)
            {
                CompletedListAnimEvent.Raise();
                TellNewLeague();
            }
        }
    }

    /// <summary>Where the table has to stand so that a row is in its middle.</summary>
    static float Middle(Scroll table, SceneObject rows, int row, int count)
    {
        var (all, seen) = (rows.Get<Place>()!.Room.Y, table.Object.Get<Place>()!.Room.Y);
        // 1 is the top, 0 the bottom. With 100 rows 5000 high and 1000 seen, row 30 has its middle
        // at 1525, so 1025 of 4000 lie above the view: about .74. A table that fits returns early,
        // which also avoids dividing by 0.
        return all <= seen ? 1 : 1 - Math.Clamp(((row + .5f) / count * all - seen / 2) / (all - seen), 0, 1);
    }
}
