namespace Brindle.Toolkit;

/// <summary>Something that can be aimed at or picked. It is told by whom.</summary>
public interface ISelectable<T>
{
    void Selected(T selector);
    void NotSelected(T selector);
}
