namespace Brindle.Meta;

/// <summary>Shows the slots for a moment, into one of which a new chest leaps.</summary>
public sealed class BWK_ChestSlottingAnimControl : Component
{
    public SceneObject Row;
    public Template<ChestPlaceView> Place;

    /// <summary>The chest is in its slot.</summary>
    public EventList OnLanded;

    /// <summary>The chest waits until the slots are there.</summary>
    public float Delay = .5f, Seconds = .7f;

    internal void Init(IEnumerable<BWK_ChestSlot> slots, BWK_ChestSlot newSlot, SceneObject from)
    {
        foreach (var slot in slots)
        {
            var chest = Place.Make(parent: Row).Chest;
            chest.Object.Active = slot.ChestData != null;
            if (slot.ChestData != null) chest.Sprite = slot.ChestData.chestStateSprites[0];
            if (slot != newSlot || chest.Get<Entrance>() is not { } leap) continue;
            (leap.From, leap.Delay, leap.Seconds) = (from, Delay, Seconds);
            leap.OnOpened += OnLanded.Raise;
        }
    }
}
