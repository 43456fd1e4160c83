namespace QuillmoorGames;

/// <summary>
/// Starts several back-ends and waits until each has answered once. One that throws, or doesn't answer in time, counts as failed: what
/// comes after it starts all the same. What it answers later is told to who wants to know.
/// </summary>
sealed class RollCall<T>(ILog logger, Action<T, InitializationResult> answered, Action complete, Action<InitializationResult>? late = null) where T : IAsyncInitialize
{
    /// <summary>Beyond the time after which services give up by themselves, so that they can say why.</summary>
    const double Grace = 2;

    readonly HashSet<T> missing = [];

    public void Start(IEnumerable<T> all, Action<T> start, double patience = TimeoutManager.DefaultTimeout)
    {
        missing.UnionWith(all);
        T[] called = [.. missing];
        if (called.Length == 0) complete();
        else GiveUp(patience + Grace).Start();
        foreach (var one in called)
            try
            {
                start(one);
                one.WhenReady(result => Hear(one, result));
            }
            catch (Exception e)
            {
                logger.Error($"{one.GetType().Name} couldn't be started.", e);
                Hear(one, InitializationResult.FailedToInitialize);
            }
    }

    void Hear(T one, InitializationResult result)
    {
        if (!missing.Remove(one))
        {
            late?.Invoke(result);
            return;
        }
        answered(one, result);
        if (missing.Count == 0) complete();
    }

    IEnumerator<Wait> GiveUp(double patience)
    {
        yield return Wait.RealSeconds(patience);
        foreach (var one in missing.ToArray())
        {
            logger.Error($"{one.GetType().Name} hasn't answered in {patience} seconds. It counts as failed.");
            Hear(one, InitializationResult.FailedToInitialize);
        }
    }
}
