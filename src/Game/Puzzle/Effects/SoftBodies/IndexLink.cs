namespace Lumo;

/// <summary>A spring between two corners of a mesh, and its length at rest.</summary>
public readonly record struct IndexLink(int IndexA, int IndexB, float Distance)
{
    public static IndexLink Between(MeshData mesh, int a, int b) =>
        new(a, b, (mesh.Vertices[b].Position - mesh.Vertices[a].Position).Length());
}
