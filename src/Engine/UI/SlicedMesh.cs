/*
 * Adds a sprite to a mesh as a grid of three columns by three rows. Build cuts the target
 * rectangle and the sprite's texture rectangle at the borders, then pairs the cells of both by
 * column and row. A cell becomes one quad, or several through AddRepeated if the sprite repeats.
 */
using System.Numerics;

namespace Engine;

/// <summary>Nine parts of a sprite: corners of fixed size, sides and a middle that stretch or repeat.</summary>
static class SlicedMesh
{
    public static void Build(MeshData mesh, Rect place, Sprite sprite, Color32 color)
    {
        var (border, over) = (sprite.Border, sprite.Overhang);
        place = new Rect(place.X - over, place.Y - over, place.Width + 2 * over, place.Height + 2 * over);
        // In a rectangle too small for them the borders shrink together.
        var shrink = new Vector2(
            MathF.Min(1, place.Width / MathF.Max(border.X + border.Z, 0.01f)),
            MathF.Min(1, place.Height / MathF.Max(border.Y + border.W, 0.01f))
        );
        var textureSize = new Vector2(sprite.Texture.Width, sprite.Texture.Height);
        var pixel = Vector2.One / textureSize;
        // Borders of 20 and 20 in a width of 30 shrink by 0.75 to 15 each, which leaves the middle
        // column no width.
        var x = Cuts(place.X, place.Right, border.X * shrink.X, border.Z * shrink.X);
        var y = Cuts(place.Y, place.Top, border.Y * shrink.Y, border.W * shrink.Y);
        var texture = sprite.Fractions;
        // The texture is cut at the full borders, so a shrunken corner still shows its whole
        // picture, only smaller.
        var u = Cuts(texture.X, texture.Right, border.X * pixel.X, border.Z * pixel.X);
        var v = Cuts(texture.Y, texture.Top, border.Y * pixel.Y, border.W * pixel.Y);
        for (var row = 0; row < 3; row++)
        {
            for (var column = 0; column < 3; column++)
            {
                var (part, source) = (Between(x, y, column, row), Between(u, v, column, row));
                if (part is not { Width: > 0, Height: > 0 })
                    continue;
                if (sprite.Repeats)
                    AddRepeated(mesh, part, source, source.Size * textureSize, color);
                else
                    mesh.AddQuad(part, source, color);
            }
        }
    }

    /// <summary>Only whole tiles join the borders without a seam, so they stretch a little until a whole number fits.</summary>
    static void AddRepeated(MeshData mesh, Rect part, Rect source, Vector2 tile, Color32 color)
    {
        // A part 100 wide with tiles of 30 gets 3 tiles of 33.3 each. At least one is kept, so the
        // division below never meets zero.
        var count = Vector2.Max(Vector2.One, Vector2.Round(part.Size / Vector2.Max(tile, Vector2.One)));
        var size = part.Size / count;
        for (var row = 0; row < count.Y; row++)
        for (var column = 0; column < count.X; column++)
            mesh.AddQuad(new Rect(part.X + column * size.X, part.Y + row * size.Y, size.X, size.Y), source, color);
    }

    static Vector4 Cuts(float start, float end, float first, float last) => new(start, start + first, end - last, end);

    /// <summary>
    /// Reads the cut after the given one too, so column and row must stay within 0 to 2.
    /// </summary>
    static Rect Between(Vector4 x, Vector4 y, int column, int row) =>
        new(x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]);
}
