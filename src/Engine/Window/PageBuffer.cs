using Raylib_cs;

namespace Engine;

/// <summary>The card's own copy of a page of corners and triangles.</summary>
sealed unsafe class PageBuffer
{
    const int Float = 0x1406;
    const int Byte = 0x1401;

    readonly uint _array = Rlgl.LoadVertexArray();
    readonly uint _vertices;
    readonly uint _indices;

    public PageBuffer()
    {
        Rlgl.EnableVertexArray(_array);
        _vertices = Rlgl.LoadVertexBuffer(null, VertexPage.Capacity * sizeof(CardVertex), true);
        Describe(0, 4, Float, 0);
        Describe(1, 2, Float, 16);
        Describe(2, 4, Byte, 24);
        Describe(3, 4, Byte, 28);
        _indices = Rlgl.LoadVertexBufferElement(null, VertexPage.Capacity * 3 * sizeof(ushort), true);
        Rlgl.DisableVertexArray();
    }

    public void Fill(VertexPage page)
    {
        fixed (CardVertex* vertices = page.Vertices)
            Rlgl.UpdateVertexBuffer(_vertices, vertices, page.VertexCount * sizeof(CardVertex), 0);
        Rlgl.EnableVertexArray(_array);
        fixed (ushort* indices = page.Indices)
            Rlgl.UpdateVertexBufferElements(_indices, indices, page.IndexCount * sizeof(ushort), 0);
    }

    public void Draw(int first, int count)
    {
        Rlgl.EnableVertexArray(_array);
        Rlgl.DrawVertexArrayElements(first, count, null);
    }

    static void Describe(uint place, int parts, int type, int offset)
    {
        Rlgl.SetVertexAttribute(place, parts, type, type == Byte, sizeof(CardVertex), offset);
        Rlgl.EnableVertexAttribute(place);
    }
}
