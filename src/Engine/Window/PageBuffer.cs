using Raylib_cs;

namespace Engine;

/// <summary>The card's own copy of a page of corners and triangles.</summary>
sealed unsafe class PageBuffer<T>
    where T : unmanaged
{
    const int Float = 0x1406;
    const int Byte = 0x1401;

    readonly uint _array = Rlgl.LoadVertexArray();
    readonly uint _vertices;
    readonly uint _indices;

    /// <summary>The layout says of how many numbers each value of a corner consists; below 0 they are bytes.</summary>
    public PageBuffer(int capacity, ReadOnlySpan<int> layout)
    {
        Rlgl.EnableVertexArray(_array);
        _vertices = Rlgl.LoadVertexBuffer(null, capacity * sizeof(T), true);
        var (place, offset) = (0u, 0);
        foreach (var parts in layout)
        {
            var isByte = parts < 0;
            Rlgl.SetVertexAttribute(place, Math.Abs(parts), isByte ? Byte : Float, isByte, sizeof(T), offset);
            Rlgl.EnableVertexAttribute(place++);
            offset += isByte ? -parts : parts * sizeof(float);
        }
        _indices = Rlgl.LoadVertexBufferElement(null, capacity * 3 * sizeof(ushort), true);
        Rlgl.DisableVertexArray();
    }

    public void Fill(VertexPage<T> page)
    {
        fixed (T* vertices = page.Vertices)
            Rlgl.UpdateVertexBuffer(_vertices, vertices, page.VertexCount * sizeof(T), 0);
        Rlgl.EnableVertexArray(_array);
        fixed (ushort* indices = page.Indices)
            Rlgl.UpdateVertexBufferElements(_indices, indices, page.IndexCount * sizeof(ushort), 0);
    }

    public void Draw(int first, int count)
    {
        Rlgl.EnableVertexArray(_array);
        Rlgl.DrawVertexArrayElements(first, count, null);
    }
}
