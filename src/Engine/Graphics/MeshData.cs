using System.Numerics;

namespace Engine;

/// <summary>Corners and triangles of something flat, in its object's own space. Lists are reused from frame to frame.</summary>
public sealed class MeshData
{
    public List<Vertex> Vertices { get; } = [];

    /// <summary>Three corners a triangle.</summary>
    public List<int> Indices { get; } = [];

    public void Clear()
    {
        Vertices.Clear();
        Indices.Clear();
    }

    /// <summary>Adds a rectangle; the texture's rectangle is given in fractions from the bottom left.</summary>
    public void AddQuad(Rect place, Rect texture, Color32 color)
    {
        var first = Vertices.Count;
        Vertices.Add(Corner(place.X, place.Y, texture.X, texture.Y, color));
        Vertices.Add(Corner(place.X, place.Top, texture.X, texture.Top, color));
        Vertices.Add(Corner(place.Right, place.Top, texture.Right, texture.Top, color));
        Vertices.Add(Corner(place.Right, place.Y, texture.Right, texture.Y, color));
        Indices.AddRange([first, first + 1, first + 2, first + 2, first + 3, first]);
    }

    static Vertex Corner(float x, float y, float u, float v, Color32 color) =>
        new()
        {
            Position = new Vector3(x, y, 0),
            Normal = -Vector3.UnitZ,
            Color = color,
            UV0 = new Vector2(u, v),
            Tangent = new Vector4(1, 0, 0, -1),
        };
}
