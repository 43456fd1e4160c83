namespace QuillmoorGames;

/// <summary>A value that tells when it changes.</summary>
public sealed class Subject<T>(T first)
{
    /// <summary>Init is set for the one call that comes from subscribing.</summary>
    public delegate void SubscriptionCallback(bool init, T value);

    event SubscriptionCallback? Changed;
    T current = first;

    public T Value
    {
        get => current;
        set
        {
            if (Equals(value, current)) return;
            current = value;
            Changed.Tell(callback => callback(false, value));
        }
    }

    public void SetWithoutNotify(T value) => current = value;

    public void Subscribe(SubscriptionCallback callback)
    {
        Changed += callback;
        callback.Tell(_ => callback(true, current));
    }

    public void Unsubscribe(SubscriptionCallback callback) => Changed -= callback;

    public static implicit operator T(Subject<T> subject) => subject.current;
}
