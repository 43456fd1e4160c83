namespace Brindle.Meta;

/// <summary>Shows the slots for a moment: they spread out, a new chest leaps into one of them, they gather again and leap to where the player finds them.</summary>
public sealed class BWK_ChestSlottingAnimControl : Component
{
    public enum CurrentState { Closed, Open }

    public Lineup layoutGroup;
    public Template<ChestPlaceView> Place;

    /// <summary>They grow, spread out, gather, and shrink.</summary>
    public AnimOptions p2_Enlarge = new(), p2_Open = new(), p2_Close = new(), p2_Shrink = new();
    public JumpAnimOptions p2To1Jump = new();

    /// <summary>All places are spread out, or gathered again.</summary>
    public EventList<List<SceneObject>> OnPhase2Open, OnPhase2Close;

    /// <summary>The chest is in its slot; and all is over.</summary>
    public EventList OnLanded, OnHome;

    public CurrentState currentState { get; private set; }

    /// <summary>Home is where the player finds them. Where that isn't to be seen they only shrink.</summary>
    internal void Init(IEnumerable<BWK_ChestSlot> slots, BWK_ChestSlot newSlot, SceneObject from, JumpAnimOptions leap, SceneObject? home)
    {
        Image? chest = null;
        foreach (var slot in slots)
        {
            var picture = Place.Make(parent: layoutGroup.Object).Chest;
            picture.Object.Active = slot.isOccupied && slot != newSlot;
            picture.Sprite = slot.ChestData?.Closed;
            if (slot == newSlot) chest = picture;
        }
        if (chest!.Get<Entrance>() is { } entrance) (entrance.From, entrance.Delay, entrance.Seconds) = (from, leap.Delay, leap.Duration);
        Run(Play(chest, leap.Delay + leap.Duration, home));
    }

    IEnumerator<Wait> Play(Image chest, float leap, SceneObject? home)
    {
        layoutGroup.LayOut();
        SceneObject[] places = [.. layoutGroup.Object.Children];
        var spread = Array.ConvertAll(places, place => place.LocalPosition);
        var middle = spread.Aggregate(Vector3.Add) / spread.Length;
        var row = layoutGroup.Get<Place>()!;
        var (wide, narrow) = (row.Room, row.Room with { X = row.Room.Y });
        row.Size = narrow;
        layoutGroup.Enabled = false;
        foreach (var place in places) place.LocalPosition = middle;
        chest.Object.Parent!.Index = places.Length;     // above the others when they gather
        yield return p2_Enlarge.Of(Object.ScaleTo(Vector3.One, p2_Enlarge.Duration).From(Vector3.Zero));

        currentState = CurrentState.Open;
        yield return Move(spread, wide, p2_Open);
        OnPhase2Open.Raise([.. places]);
        chest.Object.Active = true;
        yield return Wait.RealSeconds(leap);
        OnLanded.Raise();

        currentState = CurrentState.Closed;
        yield return Move(Array.ConvertAll(places, _ => middle), narrow, p2_Close);
        OnPhase2Close.Raise([.. places]);
        if (home is { ActiveInScene: true })
        {
            p2To1Jump.Of(Object.ScaleTo(new(.4f), p2To1Jump.Duration));
            yield return p2To1Jump.Of(Object.JumpTo(home.Position, p2To1Jump.JumpForce, p2To1Jump.Duration, p2To1Jump.JumpTimes));
            OnHome.Raise();
            home.ScaleTo(Vector3.One, .3f).From(new(1.15f)).InRealTime();
        }
        yield return p2_Shrink.Of(Object.ScaleTo(Vector3.Zero, p2_Shrink.Duration));
        Object.Destroy();

        Tween Move(Vector3[] to, Vector2 size, AnimOptions how)
        {
            for (var i = 0; i < places.Length; i++) how.Of(places[i].MoveLocalTo(to[i], how.Duration));
            return how.Of(row.SizeTo(size, how.Duration));
        }
    }
}
