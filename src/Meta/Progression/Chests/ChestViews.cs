namespace Brindle.Meta;

/// <summary>A window about a chest, which can be closed without taking what it offers.</summary>
public class ChestWindowView : Component
{
    public Image Chest;
    public Text Name, Rarity;
    public Button Close;
}

/// <summary>Offers something for a video, with all that may be in the chest.</summary>
public sealed class ChestOfferView : ChestWindowView
{
    /// <summary>How long its lock still takes, while it opens.</summary>
    public Text Left;
    public Text HowMany;
    public SceneObject Rewards;

    /// <summary>Where closing it gives a chest up: puts the question off.</summary>
    public Button? Later;

    internal DateTime? LockEnd;

    protected override void OnFrame()
    {
        var left = LockEnd - Time.Local;
        Left.Object.Active = left > TimeSpan.Zero;
        if (left > TimeSpan.Zero) Left.Value = BWK_Utility.Clock((int)Math.Ceiling(left.Value.TotalSeconds));
    }
}

/// <summary>A chest that is full: one button opens it, or a video does.</summary>
public sealed class ChestEarnedView : ChestWindowView
{
    /// <summary>Seen where the chest isn't full yet.</summary>
    public Image Empty;
    public Text HowMany;
    public SceneObject Rewards;
    public Button Open;

    /// <summary>Gives at once what a free one has in it, without the show.</summary>
    public Button? Skip;
    public SceneObject Video;
}

/// <summary>How far the next one is.</summary>
public sealed class ChestProgressView : Component
{
    /// <summary>Full fills up in front of the other.</summary>
    public Image Empty, Full;
    public Text Share;
}

/// <summary>One of several to choose from.</summary>
public sealed class ChestChoiceView : Component
{
    public Button Press;
    public Image Chest;

    /// <summary>Rays come when it is opened.</summary>
    public SceneObject Rewards, Rays;
}

/// <summary>A slot in miniature.</summary>
public sealed class ChestPlaceView : Component
{
    public Image Chest;
}
