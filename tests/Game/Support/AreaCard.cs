using System.Numerics;

namespace Game.Tests;

/// <summary>A graphics card that only adds up the flat triangles of a frame. Their area is nearly all that it costs.</summary>
sealed class AreaCard : IGraphicsCard
{
    /// <summary>How many screenfuls of pixels the last frame had.</summary>
    public float Screenfuls { get; private set; }

    public uint AddTexture(int width, int height) => 1;

    public void ChangeTexture(uint texture, int x, int y, int width, int height, ReadOnlySpan<byte> pixels) { }

    public void RemoveTexture(uint texture) { }

    public void Show(Drawing drawing, Texture? target)
    {
        Screenfuls = 0;
        for (var number = 0; number < drawing.Flat.Count; number++)
        {
            var page = drawing.Flat[number];
            // The screen reaches from -1 to 1, and the cross product is twice a triangle's area.
            for (var i = 0; i < page.IndexCount; i += 3)
                Screenfuls += MathF.Abs(Vector2.Cross(Corner(i + 1) - Corner(i), Corner(i + 2) - Corner(i))) / 8;

            Vector2 Corner(int index) => page.Vertices[page.Indices[index]].Position;
        }
    }
}
