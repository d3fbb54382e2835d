using System.Numerics;

namespace Engine;

public sealed partial class Painter
{
    const int RingSegments = 48;

    /// <summary>The triangles of a ring whose corners lie inside and outside by turns.</summary>
    static readonly int[] RingTriangles =
    [
        .. Enumerable
            .Range(0, RingSegments)
            .SelectMany(static i => (int[])[2 * i, 2 * i + 1, 2 * i + 3, 2 * i + 3, 2 * i + 2, 2 * i])
            .Select(static corner => corner % (2 * RingSegments)),
    ];

    internal void DrawDyed(Sprite sprite, in Matrix4x4 toWorld, Dye dye) =>
        DrawQuad(sprite, toWorld, Shading.Dyed, dye.Body, dye.Shade);

    /// <summary>
    /// Paints the band from an inner radius to 1, with the sprite's middle column running outwards across it. The picture of a
    /// ring would cost as much for its clear middle as for the rest.
    /// </summary>
    internal void DrawRing(Sprite sprite, in Matrix4x4 toWorld, float inner, Dye dye)
    {
        if (sprite.Texture.IsDisposed)
            return;
        var page = _drawing.Flat.PageFor(2 * RingSegments, RingTriangles.Length);
        Continue(Display.IdOf(sprite.Texture), Shading.Dyed, _drawing.Flat.Count - 1, page.IndexCount);
        var (texture, toClip) = (sprite.Fractions, toWorld * _toClip);
        var (bottom, top) = (texture.Center with { Y = texture.Y }, texture.Center with { Y = texture.Top });
        var centre = OnCard(toClip.W);
        var corners = page.Vertices.AsSpan(page.VertexCount);
        for (var i = 0; i < RingSegments; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / RingSegments);
            var outwards = OnCard(toClip.X * cos + toClip.Y * sin);
            corners[2 * i] = new CardVertex(centre + outwards * inner, bottom, dye.Body, dye.Shade);
            corners[2 * i + 1] = new CardVertex(centre + outwards, top, dye.Body, dye.Shade);
        }
        AddTriangles(page, page.VertexCount, RingTriangles);
        page.VertexCount += 2 * RingSegments;
    }
}
