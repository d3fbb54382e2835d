namespace Engine;

/// <summary>A painted frame: corners, triangles, and the steps in which the card draws them.</summary>
public sealed class Drawing
{
    public VertexPages<CardVertex> Flat { get; } = new(1 << 16);

    public VertexPages<SolidVertex> Solid { get; } = new(1 << 12);

    /// <summary>What everything is drawn upon.</summary>
    public Color32 Ground { get; set; }

    public List<DrawStep> Steps { get; } = [];

    public List<Clip> Clips { get; } = [];

    /// <summary>The picture that hides most of what lies below it.</summary>
    public Cover Cover { get; set; }

    public void Clear()
    {
        (Ground, Cover) = (default, default);
        Steps.Clear();
        Clips.Clear();
        Flat.Clear();
        Solid.Clear();
    }
}
