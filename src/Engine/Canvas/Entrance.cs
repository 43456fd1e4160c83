namespace Brindle;

public enum Way { Fade, Rise, Drop, Left, Right, Pop, Stamp }

/// <summary>
/// Lets its object and all below come in when it is activated, and go again. It only changes how they look, so that layout and
/// tweens have their way. It runs in real time: menus open while the game stands still.
/// </summary>
[Short("entrance")]
public sealed class Entrance : Component
{
    public Way Way;
    public float Delay, Seconds = .35f;

    /// <summary>Goes away again after so many seconds; 0 stays.</summary>
    public float Hold;

    /// <summary>Closing destroys the object instead of deactivating it.</summary>
    public bool Destroys;

    public EventList OnOpened, OnClosed;

    /// <summary>Activates the object, which lets it come in.</summary>
    public void Open() => Object.Active = true;

    /// <summary>Lets it go out, then deactivates or destroys its object. Meanwhile nothing in it can be pressed.</summary>
    public void Close() => Object.Active = false;
}
