using System.Numerics;

namespace Engine;

/// <summary>
/// A component that is dragged. It takes over a finger that was pressed on it, or on anything below it, once that has
/// moved 10 units.
/// </summary>
public interface IDragTarget
{
    /// <summary>Whether a drag that sets off this way is meant for the target, or rather for one further up.</summary>
    bool Wants(Vector2 way) => true;

    /// <summary>A finger came down, from which a drag may come.</summary>
    void OnPrepareDrag(Pointer pointer) { }

    void OnBeginDrag(Pointer pointer) { }

    void OnDrag(Pointer pointer) { }

    void OnEndDrag(Pointer pointer) { }
}
