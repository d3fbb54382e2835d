using System.Numerics;

namespace Engine;

/// <summary>One corner of a flat mesh, with all that mesh effects may read and reshape.</summary>
public struct Vertex
{
    public Vector3 Position;
    public Vector3 Normal;
    public Color32 Color;
    public Vector2 UV0;
    public Vector2 UV1;
    public Vector4 Tangent;
}
