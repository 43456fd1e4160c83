namespace Brindle.Toolkit;

/// <summary>An event that scenes don't have to know each other for: who holds the asset can raise it and listen to it.</summary>
public abstract class GameEvent<T> : Asset
{
    readonly List<GameEventListener<T>> eventListeners = [];

    public void RegisterListener(GameEventListener<T> listener)
    {
        if (!eventListeners.Contains(listener)) eventListeners.Add(listener);
    }

    public void UnregisterListener(GameEventListener<T> listener) => eventListeners.Remove(listener);

    /// <summary>The last one to come is the first to hear. Some may leave meanwhile.</summary>
    public void Raise(T value)
    {
        for (var i = eventListeners.Count - 1; i >= 0; i--)
            if (i < eventListeners.Count) eventListeners[i].OnEventRaised(value);
    }
}

/// <summary>Answers an event asset while it is switched on.</summary>
public abstract class GameEventListener<T> : Component
{
    public GameEvent<T> Event;
    public EventList<T> Response;

    protected override void OnEnabled() => Event.RegisterListener(this);
    protected override void OnDisabled() => Event.UnregisterListener(this);

    public void OnEventRaised(T value)
    {
        if (Object.ActiveInScene) Response.Raise(value);
    }
}

/// <summary>The value of events that have none.</summary>
public readonly record struct None;

public sealed class BWK_GameEvent : GameEvent<None>
{
    public void Raise() => Raise(default);
}

public sealed class BWK_GameEventFloat : GameEvent<float>;
public sealed class BWK_GameEventInt : GameEvent<int>;
public sealed class BWK_GameEventSceneObject : GameEvent<SceneObject>;

public sealed class BWK_GameEventListener : GameEventListener<None>;
public sealed class BWK_GameEventFloatListener : GameEventListener<float>;
public sealed class BWK_GameEventIntListener : GameEventListener<int>;
public sealed class BWK_GameEventSceneObjectListener : GameEventListener<SceneObject>;
