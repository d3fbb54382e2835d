using System.Numerics;

namespace Engine;

/// <summary>
/// The surface of a solid piece, shared by all models that have it. Seen from outside, the corners of each triangle run
/// clockwise. It is made when it is first drawn, so a world without a window never makes any.
/// </summary>
public sealed class ModelMesh
{
    readonly Lazy<(ModelVertex[] Vertices, ushort[] Indices)> _made;

    internal ModelMesh(Func<(ModelVertex[] Vertices, ushort[] Indices)> make) => _made = new(make);

    internal ModelVertex[] Vertices => _made.Value.Vertices;

    internal ushort[] Indices => _made.Value.Indices;

    /// <summary>How far the mesh reaches from its object's place.</summary>
    internal float Reach
    {
        get
        {
            if (field == 0)
                field = Vertices.Max(static v => v.Position.Length());
            return field;
        }
    }
}
