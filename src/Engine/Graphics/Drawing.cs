using System.Numerics;

namespace Engine;

/// <summary>A painted frame: corners, triangles, and the steps in which the card draws them.</summary>
public sealed class Drawing
{
    public VertexPages<CardVertex> Flat { get; } = new(1 << 16);

    public VertexPages<SolidVertex> Solid { get; } = new(1 << 12);

    /// <summary>What everything is drawn upon.</summary>
    public Color32 Ground { get; set; }

    /// <summary>Whether it only replaces a part of what is there already, clear pixels included.</summary>
    public bool IsPatch { get; set; }

    public List<DrawStep> Steps { get; } = [];

    public List<Clip> Clips { get; } = [];

    /// <summary>The pictures that hide much of what lies below them, from the back to the front.</summary>
    public List<Cover> Covers { get; } = [];

    /// <summary>The rectangle of the view, from -1 to 1, to which a step is confined.</summary>
    public Rect LimitsOf(in DrawStep step) => step.Clip < 0 ? new Rect(-1, -1, 2, 2) : Clips[step.Clip].Area;

    /// <summary>The largest picture that lies over a step, or none.</summary>
    public Cover? CoverOf(int step)
    {
        Cover? largest = null;
        foreach (var cover in Covers)
        {
            if (step < cover.Step && cover.Size >= (largest?.Size ?? 0))
                largest = cover;
        }
        return largest;
    }

    /// <summary>The smallest rectangle within the limits that holds all of a step's triangles.</summary>
    public Rect ExtentOf(in DrawStep step)
    {
        var (least, most) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        var isFlat = step.Shading < Shading.Skin;
        var indices = isFlat ? Flat[step.Page].Indices : Solid[step.Page].Indices;
        foreach (var corner in indices.AsSpan(step.FirstIndex, step.IndexCount))
        {
            var at = isFlat ? Flat[step.Page].Vertices[corner].Position : Solid[step.Page].Vertices[corner].Position;
            (least, most) = (Vector2.Min(least, at), Vector2.Max(most, at));
        }
        var limits = LimitsOf(step);
        least = Vector2.Max(least, limits.Corner);
        var size = Vector2.Max(Vector2.Zero, Vector2.Min(most, limits.Corner + limits.Size) - least);
        return new Rect(least.X, least.Y, size.X, size.Y);
    }

    public void Clear()
    {
        (Ground, IsPatch) = (default, false);
        Covers.Clear();
        Steps.Clear();
        Clips.Clear();
        Flat.Clear();
        Solid.Clear();
    }
}
