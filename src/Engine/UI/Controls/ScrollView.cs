using System.Numerics;

namespace Engine;

/// <summary>Shows a part of a larger content, which fingers and the wheel move.</summary>
public class ScrollView : Component, IDragTarget, IScrollTarget
{
    /// <summary>What moves. It lies in the viewport, or in the view itself.</summary>
    public Place? Content { get; set; }

    /// <summary>The rectangle through which the content is seen; the view's own one if none is named.</summary>
    public Place? Viewport { get; set; }

    public bool Horizontal { get; set; }

    public bool Vertical { get; set; } = true;

    public Scrollbar? HorizontalBar { get; set; }

    public Scrollbar? VerticalBar { get; set; }

    /// <summary>Lets the content run on after a flick.</summary>
    public bool Inertia { get; set; } = true;

    /// <summary>Lets the content be pulled beyond its edges, from where it springs back.</summary>
    public bool Elastic { get; set; } = true;

    /// <summary>Units a second.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>0 is the left or bottom end of the content, 1 the right or top one.</summary>
    public Vector2 NormalizedPosition { get; set; }

    /// <summary>Told of the new normalized position whenever the content has moved.</summary>
    public Listeners<Vector2> Scrolled { get; } = new();

    public void StopMovement() => Velocity = Vector2.Zero;

    public virtual void OnBeginDrag(Pointer pointer) { }

    public virtual void OnDrag(Pointer pointer) { }

    public virtual void OnEndDrag(Pointer pointer) { }

    public virtual void OnScroll(Pointer pointer, float amount) { }

    protected internal override void OnLateUpdate() { }
}
