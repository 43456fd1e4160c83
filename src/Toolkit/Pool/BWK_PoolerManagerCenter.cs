namespace Brindle.Toolkit;

/// <summary>Leads whoever holds it to the pooler.</summary>
public sealed class BWK_PoolerManagerCenter : Asset
{
    public BWK_ObjectPooler? Pooler { get; internal set; }
}
