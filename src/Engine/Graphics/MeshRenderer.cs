namespace Engine;

/// <summary>Shows a flat mesh that its owner may reshape at any time: soft pieces, ribbons, lines.</summary>
public sealed class MeshRenderer : Renderer
{
    public MeshData Mesh { get; set; } = new();

    /// <summary>What the mesh is cut from; none is plain white. The material may name one too.</summary>
    public Texture? Texture { get; set; }

    public Color Color { get; set; } = Color.White;

    protected internal override void Paint(Painter painter) =>
        painter.Draw(Mesh, Place.ToWorld, Texture, Color, Material);
}
