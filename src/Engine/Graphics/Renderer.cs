namespace Engine;

/// <summary>A component that is drawn: it hands what it looks like to the draw list, which sorts it among all others.</summary>
public abstract class Renderer : Component
{
    /// <summary>Higher orders are drawn later. Interface elements take their canvas's order instead.</summary>
    public int SortingOrder { get; set; }
}
