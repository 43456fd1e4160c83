namespace Brindle;

/// <summary>Lets icons burst out where its object stands and fly to a target, as coins into a purse.</summary>
public sealed class Flight : Component
{
    public Sprite? Icon;
    public int Count = 8;
    public float Seconds = 1;
    public SceneObject? Target;
    public EventList OnFirst, OnLast;

    public void Play() { }
}
