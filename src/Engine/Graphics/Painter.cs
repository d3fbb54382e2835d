using System.Numerics;

namespace Engine;

/// <summary>What renderers paint with. It gathers triangles in the order in which they come.</summary>
public sealed class Painter
{
    /// <summary>
    /// Paints a flat mesh. Without a texture it is plain colour. The tint multiplies the mesh's own colours.
    /// </summary>
    public void Draw(MeshData mesh, in Matrix4x4 toWorld, Texture? texture, Color tint, Material? material = null) { }
}
