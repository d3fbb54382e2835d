namespace Engine;

/// <summary>Triangles that the card can draw at one go: one page, one texture, one clip.</summary>
public struct DrawStep
{
    public int Page;
    public int FirstIndex;
    public int IndexCount;
    public uint Texture;

    /// <summary>The number of the clip, or -1 for none.</summary>
    public int Clip;

    public Shading Shading;
}
