namespace Brindle.Audio;

/// <summary>Works sounds out on threads of its own, so that no frame waits for them. What is wanted now comes before notes of a song.</summary>
static class Workshop
{
    static readonly PriorityQueue<Action, (bool Later, long Number)> orders = new();
    static long number;
    static int open;

    /// <summary>Something is still being worked out.</summary>
    public static bool Busy => Volatile.Read(ref open) > 0;

    static Workshop()
    {
        for (var i = 0; i < Math.Max(1, Environment.ProcessorCount / 2); i++)
            new Thread(Work) { IsBackground = true, Name = "Sounds", Priority = ThreadPriority.BelowNormal }.Start();
    }

    /// <summary>Null if it can't be made, which is logged.</summary>
    public static Task<T?> Order<T>(object what, Func<T> make, bool later = false) where T : class
    {
        var made = new TaskCompletionSource<T?>();
        void Make()
        {
            try { made.SetResult(make()); }
            catch (Exception e)
            {
                MainThread.Post(() => Log.Error(what, e));
                made.SetResult(null);
            }
            finally { Interlocked.Decrement(ref open); }
        }
        Interlocked.Increment(ref open);
        lock (orders)
        {
            orders.Enqueue(Make, (later, number++));
            Monitor.Pulse(orders);
        }
        return made.Task;
    }

    static void Work()
    {
        while (true) Next()();
    }

    static Action Next()
    {
        lock (orders)
        {
            Action? order;
            while (!orders.TryDequeue(out order, out _)) Monitor.Wait(orders);
            return order;
        }
    }
}
