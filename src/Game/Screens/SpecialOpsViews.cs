namespace Brindle.Game;

/// <summary>The choice of special operations: a place for each kind of weapon, in the order pistols, rifles, sniper rifles.</summary>
public sealed class SpecialOpsMenuView : Component
{
    public Button[] Start = [];

    /// <summary>What the next mission of each is called.</summary>
    public Text[] Titles = [];

    /// <summary>The kind of weapon, or that it was won.</summary>
    public Text[] Kinds = [];

    /// <summary>What each of them pays is listed below these.</summary>
    public SceneObject[] Rewards = [];
    public Button Close;
}

/// <summary>What a special operation is about, before it begins.</summary>
public sealed class SpecialOpsStartView : Component
{
    public Text Title, Message;
    public SceneObject Rewards;

    /// <summary>Back leads to the map it was chosen on, Later past a mission that the story has led to.</summary>
    public Button Start, Back, Later;
}

/// <summary>The parts of a point on the map that leads out of the story.</summary>
public readonly struct ExtraPoint(UIAssigner parts)
{
    public Button Button => parts._Buttons[0];
    public Image Face => parts._Images[0];

    /// <summary>Until he has looked at what it leads to.</summary>
    public SceneObject? New => parts._SceneObjects.ElementAtOrDefault(0);
}
