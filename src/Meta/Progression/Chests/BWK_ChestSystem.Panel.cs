namespace Brindle.Meta;

// The slots on the screen: in a window in which they unfold and fold up, and for a moment when a new chest comes.
public sealed partial class BWK_ChestSystem
{
    /// <summary>The window in which the slots are.</summary>
    public SceneObject? SlotsPanel;

    /// <summary>Slots unfold one after the other, with the delay between two of them, and fold up together.</summary>
    public bool useSlotsOpenCloseAnim;
    public AnimOptions slotsOpenAnimOptions = new(), slotsCloseAnimOptions = new();

    /// <summary>Shows how a new chest gets into its slot.</summary>
    public Template<BWK_ChestSlottingAnimControl>? slottingAnimTemplate;

    public JumpAnimOptions chestSlottingJumpAnimOptions = new();

    /// <summary>Where the slots appear for that, and where they go then: to where the player finds them.</summary>
    public SceneObject? slottingAnimSpawnParent, slottingAnimTargetParent;

    /// <summary>An animation elsewhere shows it instead, and says when it is done: <see cref="ExternalSlottingAnimCompleted"/>.</summary>
    public bool useExternalAnimForChestSlotting;

    /// <summary>Begins such an animation: a chest's picture, from where it comes, and its slot. The chest is the player's already, but not seen there yet.</summary>
    public EventList<Sprite?, SceneObject, SceneObject> StartExternalSlottingAnim;

    BWK_ChestSlottingAnimControl? slottingAnimControl;
    BWK_ChestSlot? awaited;                             // an animation elsewhere brings its chest
    bool closing;

    public bool isOpen => SlotsPanel is { Active: true } && !closing;

    public void OpenSlots()
    {
        closing = false;
        Preferences.Delete(NewsKey);
        ExternalSlottingAnimCompleted();                // nobody shall miss a chest because of it
        SlotsPanel?.Active = false;                     // so that they unfold again if they were about to go
        foreach (var (i, slot) in slots.Index())
            if (slot.Get<Entrance>() is { } entrance)
                (entrance.From, entrance.Delay, entrance.Seconds) = useSlotsOpenCloseAnim ? (chestSlotsParent, slotsOpenAnimOptions.Delay * i, slotsOpenAnimOptions.Duration) : (null, 0, 0);
        Look();
        SlotsPanel?.Active = true;
        putOff = false;
        OfferUnplaced();
    }

    public void CloseSlots()
    {
        if (!isOpen) return;
        closing = true;
        Entrance[] folding = useSlotsOpenCloseAnim ? [.. slots.Select(slot => slot.Get<Entrance>()).OfType<Entrance>().Where(slot => slot.Running)] : [];
        foreach (var slot in folding)
        {
            slot.Seconds = slotsCloseAnimOptions.Duration;
            slot.Close();
        }
        if (folding.Length > 0) folding[^1].OnClosed.Once(Closed);
        else Closed();
    }

    void Closed()
    {
        if (closing) SlotsPanel?.Active = false;        // otherwise it was opened again
        closing = false;
    }

    public void OpenAndCloseButtonClicked()
    {
        if (isOpen) CloseSlots();
        else OpenSlots();
    }

    /// <summary>Of those that a video opens, only the next one is shown.</summary>
    void ShowSlots()
    {
        if (closing) return;
        var locked = 0;
        foreach (var slot in slots)
        {
            slot.Object.Active = slot.isActive || slot.isOccupied || locked++ == 0;
            slot.Refresh();
        }
    }

    void ShowSlotting(BWK_ChestSlot slot)
    {
        if (useExternalAnimForChestSlotting)
        {
            awaited = slot;
            StartExternalSlottingAnim.Raise(slot.ChestData!.Closed, RVOfferScreenParent, slot.Object);
            return;
        }
        slottingAnimControl = slottingAnimTemplate?.Make(parent: slottingAnimSpawnParent ?? RVOfferScreenParent);
        slottingAnimControl?.Init(slots.Where(one => one.isActive || one.isOccupied), slot, RVOfferScreenParent, chestSlottingJumpAnimOptions, slottingAnimTargetParent);
        slottingAnimControl?.OnHome += () =>
        {
            slottingAnimControl = null;
            ChestsOpenCloseThumbnail();
        };
    }

    public void ExternalSlottingAnimCompleted()
    {
        awaited?.Refresh();
        awaited = null;
        ChestsOpenCloseThumbnail();
    }

    internal bool IsSeen(BWK_ChestSlot slot) => slot.isOccupied && slot != awaited;

    /// <summary>A new chest is there when it has arrived.</summary>
    void ChestsOpenCloseThumbnail()
    {
        if (slottingAnimControl != null || awaited != null) return;
        var first = slots.Find(slot => slot.isOccupied)?.ChestData;
        Thumbnail?.Object.Active = first != null;
        Thumbnail?.Sprite = first?.Closed;
    }
}
