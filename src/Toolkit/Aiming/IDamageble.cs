namespace Brindle.Toolkit;

/// <summary>Something that can be hit. It is told with what, where, and how the surface stands there.</summary>
public interface IDamageble<T1, T2, T3>
{
    void Damage(T1 weapon, T2 point, T3 normal);
}
