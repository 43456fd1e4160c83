namespace Brindle.Toolkit;

/// <summary>A template to keep copies of.</summary>
public sealed class ObjectPoolItem
{
    public Template? objectToPool;

    /// <summary>How many are made in advance.</summary>
    public int amountToPool;

    /// <summary>Whether another one is made when none is free. For copies that may be destroyed together with what they are put on.</summary>
    public bool PoolExpand;

    /// <summary>Puts them below the pooler's <see cref="BWK_ObjectPooler.CreateUnderThisObject"/>.</summary>
    public bool ParentObject;
}
