namespace Engine;

/// <summary>A component that is drawn. The draw order sorts it among all others; then it paints itself.</summary>
public abstract class Renderer : Component
{
    /// <summary>Higher orders are drawn later. Interface elements take their canvas's order instead.</summary>
    public int SortingOrder { get; set; }

    /// <summary>Hands the painter what there is to see now. Called each frame, and only where there is a window.</summary>
    protected internal virtual void Paint(Painter painter) { }
}
