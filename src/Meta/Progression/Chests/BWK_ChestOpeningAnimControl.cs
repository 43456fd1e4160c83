namespace Brindle.Meta;

/// <summary>
/// The stage on which a chest is opened. The chest's clips call <see cref="SetCanClick"/> when it has landed and <see cref="ChestOpened"/> when its
/// lid is up.
/// </summary>
public sealed class BWK_ChestOpeningAnimControl : Component
{
    public string dropChestAnimName = "Drop", clickChestAnimName = "Turn", openChestAnimName = "Open";

    /// <summary>The chest is put below it.</summary>
    public SceneObject Stand;
    public EventList DropEvent, DropTouchEvent, TurnEvent, ReadyToOpenEvent, OpenEvent, ChestCoverOpenEvent;

    public Animator? animator { get; private set; }

    /// <summary>It may be knocked on; it is open.</summary>
    internal event Action? Landed, Opened;

    internal void Initialize(BWK_ChestData chest) => animator = chest.Model?.Make(parent: Stand);

    public void DropChest()
    {
        DropEvent.Raise();
        if (animator == null) SetCanClick();
        else animator.Trigger(dropChestAnimName);
    }

    public void DropTouchGroundChest() => DropTouchEvent.Raise();

    /// <summary>Each knock shakes it more than the one before.</summary>
    public void TurnChestAround(int knock)
    {
        TurnEvent.Raise();
        animator?.Trigger(clickChestAnimName);
        Stand.PunchScale(new Vector3(.05f, -.07f, .05f) * knock, .3f + .1f * knock, 3 + 2 * knock).InRealTime();
    }

    public void SetCanClick() => Landed?.Invoke();
    public void ChestReadyToOpen() => ReadyToOpenEvent.Raise();

    public void OpenChest()
    {
        OpenEvent.Raise();
        if (animator == null) ChestOpened();
        else animator.Trigger(openChestAnimName);
    }

    public void ChestCoverOpenFunc() => ChestCoverOpenEvent.Raise();
    public void ChestOpened() => Opened?.Invoke();
}
