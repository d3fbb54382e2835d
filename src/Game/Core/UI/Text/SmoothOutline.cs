using System.Numerics;

namespace Lumo;

/// <summary>Draws an outline as copies of an image or label around it.</summary>
public sealed class SmoothOutline : Component, IMeshEffect
{
    static readonly List<Vertex> Shape = [];
    static readonly List<int> Triangles = [];

    /// <summary>How many copies there are.</summary>
    public int EffectCount { get; set; } = 6;

    /// <summary>Where the first one lies, in degrees.</summary>
    public float StartAngle { get; set; }

    public Vector2 EffectDistance { get; set; } = new(2, 2);

    public Color EffectColor { get; set; } = new(0, 0, 0, 0.5f);

    /// <summary>Lets the outline be as transparent as what it surrounds.</summary>
    public bool UseGraphicAlpha { get; set; } = true;

    public void ModifyMesh(MeshData mesh)
    {
        if (!IsWorking || EffectCount <= 0)
            return;
        Shape.AddRange(mesh.Vertices);
        Triangles.AddRange(mesh.Indices);
        mesh.Clear();
        for (var i = 0; i < EffectCount; i++)
        {
            var (sin, cos) = MathF.SinCos(StartAngle * Angles.Degree + i * MathF.Tau / EffectCount);
            AddShadow(mesh, new Vector3(cos * EffectDistance.X, sin * EffectDistance.Y, 0));
        }
        AddTriangles(mesh);
        mesh.Vertices.AddRange(Shape);
        Shape.Clear();
        Triangles.Clear();
    }

    void AddShadow(MeshData mesh, Vector3 offset)
    {
        AddTriangles(mesh);
        foreach (var vertex in Shape)
        {
            var color = UseGraphicAlpha ? EffectColor with { A = EffectColor.A * vertex.Color.A / 255 } : EffectColor;
            mesh.Vertices.Add(vertex with { Position = vertex.Position + offset, Color = color });
        }
    }

    /// <summary>Adds the indices for a copy of the shape; its vertices must be added next.</summary>
    static void AddTriangles(MeshData mesh)
    {
        var first = mesh.Vertices.Count;
        foreach (var index in Triangles)
            mesh.Indices.Add(first + index);
    }
}
