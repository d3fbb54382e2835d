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
        var first = AddCorner(new Vector2(place.X, place.Y), new Vector2(texture.X, texture.Y), color);
        AddCorner(new Vector2(place.X, place.Top), new Vector2(texture.X, texture.Top), color);
        AddCorner(new Vector2(place.Right, place.Top), new Vector2(texture.Right, texture.Top), color);
        AddCorner(new Vector2(place.Right, place.Y), new Vector2(texture.Right, texture.Y), color);
        AddTriangle(first, first + 1, first + 2);
        AddTriangle(first + 2, first + 3, first);
    }

    /// <summary>Adds a corner and answers its number.</summary>
    public int AddCorner(Vector2 place, Vector2 texture, Color32 color)
    {
        Vertices.Add(
            new Vertex
            {
                Position = new Vector3(place, 0),
                Normal = -Vector3.UnitZ,
                Color = color,
                UV0 = texture,
                Tangent = new Vector4(1, 0, 0, -1),
            }
        );
        return Vertices.Count - 1;
    }

    public void AddTriangle(int a, int b, int c)
    {
        Indices.Add(a);
        Indices.Add(b);
        Indices.Add(c);
    }
}
