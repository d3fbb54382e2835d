using System.Numerics;

namespace Engine;

/// <summary>A named part of a texture.</summary>
/// <param name="Region">In pixels from the texture's bottom left.</param>
/// <param name="Pivot">The point that stands at the object's place, in fractions of the region.</param>
/// <param name="Border">Left, bottom, right and top margins in pixels that keep their size when an image is stretched.</param>
public sealed record Sprite(string Name, Texture Texture, Rect Region, Vector2 Pivot, Vector4 Border)
{
    public const float PixelsPerUnit = 100;

    /// <summary>The colour of the line around a caption that is written on this sprite.</summary>
    public Color? Ink { get; init; }

    /// <summary>Whether what lies between the borders is a pattern, which repeats instead of stretching.</summary>
    public bool Repeats { get; init; }

    /// <summary>How far a sprite with borders reaches beyond its image on each side, in pixels: room for a shadow.</summary>
    public int Overhang { get; init; }

    /// <summary>The pixels on the left, bottom, right and top in which nothing is drawn, as far as that is known.</summary>
    public Vector4 Blank { get; init; }

    /// <summary>How many pixels in from its edges the picture lets nothing shine through; none if its middle does.</summary>
    public int? SolidFrom { get; init; }

    /// <summary>The same picture at the same place without its blank margins, which cost as much to draw as the rest.</summary>
    public Sprite Trimmed()
    {
        var corner = new Vector2(Blank.X, Blank.Y);
        var size = Region.Size - corner - new Vector2(Blank.Z, Blank.W);
        return this with
        {
            Region = new Rect(Region.X + corner.X, Region.Y + corner.Y, size.X, size.Y),
            Pivot = (Pivot * Region.Size - corner) / size,
            Blank = default,
        };
    }

    /// <summary>What the sprite covers in the world around its pivot.</summary>
    public Rect Area
    {
        get
        {
            var size = Region.Size / PixelsPerUnit;
            var corner = -Pivot * size;
            return new Rect(corner.X, corner.Y, size.X, size.Y);
        }
    }

    /// <summary>The part of an image's rectangle in which the sprite hides all that lies below it.</summary>
    public Rect? SolidPartOf(Rect image)
    {
        if (SolidFrom is not { } margin)
            return null;
        // Borders keep their size, and the margin lies within them.
        var sides = Border == default ? margin * image.Size / Region.Size : new Vector2(margin - Overhang);
        return new Rect(image.X + sides.X, image.Y + sides.Y, image.Width - 2 * sides.X, image.Height - 2 * sides.Y);
    }

    /// <summary>The region in fractions of the texture.</summary>
    public Rect Fractions
    {
        get
        {
            var whole = new Vector2(Texture.Width, Texture.Height);
            var (corner, size) = (Region.Corner / whole, Region.Size / whole);
            return new Rect(corner.X, corner.Y, size.X, size.Y);
        }
    }
}
