namespace Brindle.Game;

/// <summary>Hands what was in an opened chest on to whoever pays it out, at once or after an animation elsewhere.</summary>
public class ChestSystemBridge : Component
{
    /// <summary>Names, amounts, pictures, and where the chest stands.</summary>
    public EventList<List<string>, List<int>, List<Sprite>, SceneObject> GiveRewardsEvent;

    const string Reason = "Chest";

    (List<string> Names, List<int> Amounts, List<Sprite> Sprites, SceneObject Chest)? held;

    public void GiveRewards((List<string> names, List<int> amounts, List<Sprite> sprites) chestContent, SceneObject chestTransform) =>
        GiveRewardsEvent.Raise(chestContent.names, chestContent.amounts, chestContent.sprites, chestTransform);

    /// <summary>They are owed until the animation is over.</summary>
    public void CacheRewardsForExternalAnim((List<string> names, List<int> amounts, List<Sprite> sprites) chestContent, SceneObject chestTransform)
    {
        ExternalAnimCompleted();
        held = (chestContent.names, chestContent.amounts, chestContent.sprites, chestTransform);
        Owed.Write(Reason, chestContent.names.Zip(chestContent.amounts, (name, amount) => (name, Math.Max(amount, 1))));       // products may come without an amount
    }

    public void ExternalAnimCompleted()
    {
        if (held is not var (names, amounts, sprites, chest)) return;
        held = null;
        if (Owed.Take(Reason).Count == 0) return;               // paid meanwhile, as when the next level began
        GiveRewardsEvent.Raise(names, amounts, sprites, chest);
    }
}
