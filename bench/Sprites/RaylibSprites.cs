using System.Diagnostics;
using System.Numerics;
using Raylib_cs;

namespace Bench.Sprites;

/// <summary>Draws the crowd through raylib's own call, in the window that is open.</summary>
static class RaylibSprites
{
    public static unsafe TimeSpan Measure()
    {
        Texture2D texture;
        fixed (byte* pixels = SpriteField.Pixels)
        {
            texture = Raylib.LoadTextureFromImage(
                new Image
                {
                    Data = pixels,
                    Width = SpriteField.TextureSize,
                    Height = SpriteField.TextureSize,
                    Mipmaps = 1,
                    Format = PixelFormat.UncompressedR8G8B8A8,
                }
            );
        }
        // The engine draws into a larger one.
        Rlgl.Viewport(0, 0, Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        var scale = Raylib.GetScreenHeight() / (float)SpriteField.Height;
        var best = TimeSpan.MaxValue;
        for (var frame = 0; frame < SpriteField.Frames; frame++)
        {
            var clock = Stopwatch.StartNew();
            Raylib.BeginDrawing();
            Raylib.ClearBackground(Color.Black);
            for (var i = 0; i < SpriteField.Count; i++)
                Draw(texture, i, frame, scale);
            Rlgl.DrawRenderBatchActive();
            best = clock.Elapsed < best ? clock.Elapsed : best;
            Raylib.SwapScreenBuffer();
        }
        return best;
    }

    static void Draw(Texture2D texture, int sprite, int frame, float scale)
    {
        var (x, y) = SpriteField.CornerOf(sprite);
        var (place, size) = (SpriteField.Places[sprite] * scale, SpriteField.SpriteSize * scale);
        Raylib.DrawTexturePro(
            texture,
            new Rectangle(x, y, SpriteField.SpriteSize, SpriteField.SpriteSize),
            new Rectangle(place.X, place.Y, size, size),
            new Vector2(size / 2),
            float.RadiansToDegrees(SpriteField.TurnOf(sprite, frame)),
            Color.White
        );
    }
}
