using System.Numerics;

namespace Engine;

/// <summary>A named part of a texture.</summary>
/// <param name="Region">In pixels from the texture's bottom left.</param>
/// <param name="Pivot">The point that stands at the object's place, in fractions of the region.</param>
/// <param name="Border">Left, bottom, right and top margins in pixels that keep their size when an image is stretched.</param>
public sealed record Sprite(string Name, Texture Texture, Rect Region, Vector2 Pivot, Vector4 Border)
{
    public const float PixelsPerUnit = 100;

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

    /// <summary>The region in fractions of the texture.</summary>
    public Rect Fractions =>
        new(
            Region.X / Texture.Width,
            Region.Y / Texture.Height,
            Region.Width / Texture.Width,
            Region.Height / Texture.Height
        );
}
