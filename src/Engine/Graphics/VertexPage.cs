namespace Engine;

/// <summary>As many corners as two-byte indices can name, with the triangles between them.</summary>
sealed class VertexPage
{
    public const int Capacity = 1 << 16;

    public readonly CardVertex[] Vertices = new CardVertex[Capacity];
    public readonly ushort[] Indices = new ushort[Capacity * 3];

    public int VertexCount;
    public int IndexCount;

    public bool HasRoom(int vertices, int indices) =>
        VertexCount + vertices <= Vertices.Length && IndexCount + indices <= Indices.Length;
}
