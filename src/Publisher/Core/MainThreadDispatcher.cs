using System.Collections.Concurrent;
namespace QuillmoorGames;

/// <summary>Runs on the game's own thread what comes from others, in order, once per frame.</summary>
public sealed class MainThreadDispatcher : SingletonBehaviour<MainThreadDispatcher>
{
    readonly ConcurrentQueue<Action> queue = new();

    // Other threads may only ask for an instance that is already there.
    [StartUp(Phase.Earliest)]
    static void Inject() => _ = Instance;

    public void Enqueue(Action action) => queue.Enqueue(action);
    public void Enqueue(IEnumerator<Wait> routine) => queue.Enqueue(() => Run(routine));

    /// <summary>The task ends when the action has run, with the error it threw if it did.</summary>
    public Task<bool> EnqueueAsync(Action action)
    {
        var done = new TaskCompletionSource<bool>(TaskCreationOptions.RunContinuationsAsynchronously);
        Enqueue(() =>
        {
            try
            {
                action();
                done.SetResult(true);
            }
            catch (Exception e) { done.SetException(e); }
        });
        return done.Task;
    }

    /// <summary>What an action enqueues runs in the same frame.</summary>
    protected override void OnFrame()
    {
        while (queue.TryDequeue(out var action)) action.Raise();
    }
}
