using System.Numerics;

namespace Engine;

/// <summary>A sprite side by side with itself until a rectangle is full. The last ones are cut.</summary>
static class TiledMesh
{
    /// <summary>Half a pixel at each edge stays out, or the neighbours in the texture would shine through the seams.</summary>
    const float Inset = 0.5f;

    public static void Build(MeshData mesh, Rect place, Sprite sprite, Color32 color)
    {
        var tile = sprite.Region.Size;
        var pixel = new Vector2(1f / sprite.Texture.Width, 1f / sprite.Texture.Height);
        var texture = sprite.Fractions;
        for (var top = place.Top; top > place.Y; top -= tile.Y)
        {
            for (var left = place.X; left < place.Right; left += tile.X)
            {
                var size = Vector2.Min(tile, new Vector2(place.Right - left, top - place.Y));
                var seen = size / tile * (tile - new Vector2(2 * Inset)) * pixel;
                var part = new Rect(
                    texture.X + Inset * pixel.X,
                    texture.Top - Inset * pixel.Y - seen.Y,
                    seen.X,
                    seen.Y
                );
                mesh.AddQuad(new Rect(left, top - size.Y, size.X, size.Y), part, color);
            }
        }
    }
}
