using System.Numerics;

namespace Engine;

/// <summary>Lays the letters of a text into a rectangle.</summary>
/// <param name="scale">Makes all letters smaller than the text says, to fit.</param>
readonly ref struct TextMesh(TextFlow flow, Rect room, TextAnchor alignment, float scale, float spacing, Color color)
{
    /// <summary>How far the baseline lies below the top of a letter's square.</summary>
    const float Ascent = 0.88f;

    /// <summary>Adds a layer; false if the page has no room for its letters.</summary>
    public bool Add(MeshData mesh, GlyphPage page, in TextLayer layer, int lineCount, float height)
    {
        var top = ((int)alignment / 3) switch
        {
            0 => room.Top,
            1 => room.Centre.Y + height / 2,
            _ => room.Y + height,
        };
        foreach (var line in flow.Lines[..lineCount])
        {
            var full = line.Size * TextFlow.LineHeight * spacing * scale;
            var baseline = top - (full - line.Size * scale) / 2 - line.Size * scale * Ascent;
            var start = new Vector2(Left(line.Width * scale), baseline) + layer.Offset;
            if (!AddLine(mesh, page, layer, line, start))
                return false;
            top -= full;
        }
        return true;
    }

    float Left(float width) =>
        ((int)alignment % 3) switch
        {
            0 => room.X,
            1 => room.Centre.X - width / 2,
            _ => room.Right - width,
        };

    bool AddLine(MeshData mesh, GlyphPage page, in TextLayer layer, TextLine line, Vector2 at)
    {
        foreach (var letter in flow.Letters.Slice(line.First, line.Count))
        {
            if (letter.Shape.Outline is not null && !AddLetter(mesh, page, layer, letter, at))
                return false;
            at.X += letter.Width * scale;
        }
        return true;
    }

    bool AddLetter(MeshData mesh, GlyphPage page, in TextLayer layer, Letter letter, Vector2 at)
    {
        var size = letter.Size * scale;
        var pixels = PixelsFor(size);
        var pixel = size / pixels;
        var outline = (int)MathF.Round(layer.Outline * scale / pixel * 4);
        if (!page.TryGet(new GlyphKey(letter.Shape, pixels, outline, letter.Italic), out var glyph))
            return false;
        var place = new Rect(
            at.X + glyph.Place.X * pixel,
            at.Y + glyph.Place.Y * pixel,
            glyph.Place.Width * pixel,
            glyph.Place.Height * pixel
        );
        var own = letter.Color is { } c ? c with { A = c.A * color.A } : color;
        mesh.AddQuad(place, glyph.Texture, layer.Color is { } all ? all with { A = all.A * own.A } : own);
        return true;
    }

    /// <summary>As many pixels as the letter covers on the screen; large ones in steps, so that growing text stays cheap.</summary>
    static int PixelsFor(float size)
    {
        var exact = size * Screen.Density;
        var step = exact < 48 ? 1 : exact < 96 ? 4 : 16;
        return Math.Clamp((int)MathF.Round(exact / step) * step, 4, 256);
    }
}
