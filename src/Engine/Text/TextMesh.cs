namespace Engine;

/// <summary>Turns the letters of a text into rectangles cut from a page.</summary>
static class TextMesh
{
    /// <summary>
    /// Letters with fewer pixels than this aren't snapped to whole pixels: the rounding would show in their spacing.
    /// </summary>
    const int MinAligned = 18;

    /// <summary>Adds a layer; false if the page has no room for all its letters.</summary>
    public static bool Add(MeshData mesh, GlyphPage page, TextFlow flow, Color color, in TextLayer layer)
    {
        var letters = flow.Letters;
        var places = flow.Places;
        for (var i = 0; i < places.Length && i < letters.Length; i++)
        {
            var letter = letters[i];
            if (letter.Shape.Outline is null)
                continue;
            var (pixels, pixel) = Raster(letter.Size * flow.Scale);
            var outline = (int)MathF.Round(layer.Outline * flow.Scale / pixel * 4);
            if (!page.TryGet(new GlyphKey(letter.Shape, pixels, outline, letter.Style.Italic), out var glyph))
                return false;
            var exact = places[i] + layer.Offset;
            var at = PixelGrid.Round(exact);
            if (pixels < MinAligned)
                at.X = exact.X;
            var place = new Rect(
                at.X + glyph.Place.X * pixel,
                at.Y + glyph.Place.Y * pixel,
                glyph.Place.Width * pixel,
                glyph.Place.Height * pixel
            );
            mesh.AddQuad(place, glyph.Texture, ColorOf(letter, color, layer));
        }
        return true;
    }

    /// <summary>A letter that is see-through has an outline and a shadow to match.</summary>
    static Color ColorOf(Letter letter, Color color, in TextLayer layer)
    {
        if (letter.Style.Color is { } own)
            color = own with { A = own.A * color.A };
        return layer.Color is { } all ? all with { A = all.A * color.A } : color;
    }

    /// <summary>
    /// The size to draw a letter at, and how large its pixels are then. Small letters match the screen pixel for pixel;
    /// large ones come in steps, so that growing text stays cheap.
    /// </summary>
    static (int Size, float Pixel) Raster(float size)
    {
        var exact = size * Screen.Density;
        if (exact < 48)
            return (Math.Max(4, (int)MathF.Round(exact)), 1 / Screen.Density);
        var step = exact < 96 ? 4 : 16;
        var pixels = Math.Min(256, (int)MathF.Round(exact / step) * step);
        return (pixels, size / pixels);
    }
}
