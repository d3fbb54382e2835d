using System.Numerics;

namespace Engine;

/// <summary>
/// A component that is dragged. It takes over a finger that was pressed on it, or on anything below it, once that has
/// moved 10 units.
/// </summary>
public interface IDragTarget
{
    /// <summary>Whether the target accepts a drag in this direction. If not, one further up gets it.</summary>
    bool Wants(Vector2 way) => true;

    /// <summary>A finger came down, from which a drag may come.</summary>
    void OnPrepareDrag(Pointer pointer) { }

    void OnBeginDrag(Pointer pointer) { }

    void OnDrag(Pointer pointer) { }

    void OnEndDrag(Pointer pointer) { }
}
