namespace Engine;

/// <summary>
/// A component that is dragged. It takes over a finger that was pressed on it, or on anything below it, once that has
/// moved 10 units.
/// </summary>
public interface IDragTarget
{
    void OnBeginDrag(Pointer pointer);

    void OnDrag(Pointer pointer);

    void OnEndDrag(Pointer pointer);
}
