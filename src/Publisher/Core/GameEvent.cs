namespace QuillmoorGames;

/// <summary>A signal that anybody may listen to and raise.</summary>
public sealed class GameEvent
{
    event Action? Raised;

    public void Subscribe(Action callback) => Raised += callback;
    public void Unsubscribe(Action callback) => Raised -= callback;
    public void Raise() => Raised.Raise();
}

/// <inheritdoc cref="GameEvent"/>
public sealed class GameEvent<T>
{
    public delegate void EventCallback(T data);

    event EventCallback? Raised;

    public void Subscribe(EventCallback callback) => Raised += callback;
    public void Unsubscribe(EventCallback callback) => Raised -= callback;
    public void Raise(T data) => Raised.Tell(callback => callback(data));
}
