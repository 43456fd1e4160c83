namespace Brindle;

/// <summary>Lets icons burst out where its object stands and fly to a target, as coins into a purse.</summary>
public sealed class Flight : Component
{
    public Sprite? Icon;
    public int Count = 8;

    /// <summary>From the burst until the last one has arrived.</summary>
    public float Seconds = 1;

    /// <summary>Of one icon, in units.</summary>
    public float Size = 40;
    public SceneObject? Target;

    /// <summary>Plays when it is activated.</summary>
    public bool PlayOnStart;
    public EventList OnFirst, OnLast;

    public void Play() { }
}
