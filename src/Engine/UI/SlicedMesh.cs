using System.Numerics;

namespace Engine;

/// <summary>Nine parts of a sprite: corners of fixed size, sides and a middle that stretch.</summary>
static class SlicedMesh
{
    public static void Build(MeshData mesh, Rect place, Sprite sprite, Color32 color)
    {
        var border = sprite.Border;
        // In a rectangle too small for them the borders shrink together.
        var shrink = new Vector2(
            MathF.Min(1, place.Width / MathF.Max(border.X + border.Z, 0.01f)),
            MathF.Min(1, place.Height / MathF.Max(border.Y + border.W, 0.01f))
        );
        var pixel = new Vector2(1f / sprite.Texture.Width, 1f / sprite.Texture.Height);
        var x = Cuts(place.X, place.Right, border.X * shrink.X, border.Z * shrink.X);
        var y = Cuts(place.Y, place.Top, border.Y * shrink.Y, border.W * shrink.Y);
        var texture = sprite.Fractions;
        var u = Cuts(texture.X, texture.Right, border.X * pixel.X, border.Z * pixel.X);
        var v = Cuts(texture.Y, texture.Top, border.Y * pixel.Y, border.W * pixel.Y);
        for (var row = 0; row < 3; row++)
        {
            for (var column = 0; column < 3; column++)
            {
                var part = Between(x, y, column, row);
                if (part is { Width: > 0, Height: > 0 })
                    mesh.AddQuad(part, Between(u, v, column, row), color);
            }
        }
    }

    static Vector4 Cuts(float start, float end, float first, float last) => new(start, start + first, end - last, end);

    static Rect Between(Vector4 x, Vector4 y, int column, int row) =>
        new(x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]);
}
