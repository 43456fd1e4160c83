namespace Brindle;

/// <summary>All running components of one type, for whoever draws them in every frame.</summary>
static class Shown<T> where T : Component
{
    static readonly PerRun<List<T>> all = new(() => []);

    public static List<T> All => all.Value;
}
