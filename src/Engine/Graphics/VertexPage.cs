namespace Engine;

/// <summary>Corners and the triangles between them, as the card takes them at one go. Indices have two bytes.</summary>
public sealed class VertexPage<T>(int capacity)
    where T : unmanaged
{
    public readonly T[] Vertices = new T[capacity];
    public readonly ushort[] Indices = new ushort[capacity * 3];

    public int VertexCount;
    public int IndexCount;

    public bool HasRoom(int vertices, int indices) =>
        VertexCount + vertices <= Vertices.Length && IndexCount + indices <= Indices.Length;

    public void Clear() => (VertexCount, IndexCount) = (0, 0);
}
