using System.Numerics;

namespace Bench.Sprites;

/// <summary>The same crowd of turning sprites for everybody: places and pictures, in pixels.</summary>
static class SpriteField
{
    public const int Count = 8_000;
    public const int Width = 720;
    public const int Height = 1280;

    /// <summary>The texture holds four sprites side by side and below each other.</summary>
    public const int SpriteSize = 16;

    public const int TextureSize = 2 * SpriteSize;

    /// <summary>
    /// How many frames are drawn. The first are slow, until the code is compiled for speed, and other programs get in the way of
    /// some, so the best one counts.
    /// </summary>
    public const int Frames = 500;

    public static readonly Vector2[] Places = Scatter();

    public static readonly byte[] Pixels = Paint();

    public static float TurnOf(int sprite, int frame) => sprite + frame * 0.02f;

    public static (int X, int Y) CornerOf(int sprite) => (sprite % 2 * SpriteSize, sprite / 2 % 2 * SpriteSize);

    static Vector2[] Scatter()
    {
        var chance = new Random(1);
        return
        [
            .. Enumerable
                .Range(0, Count)
                .Select(_ => new Vector2(chance.NextSingle() * Width, chance.NextSingle() * Height)),
        ];
    }

    static byte[] Paint()
    {
        var pixels = new byte[TextureSize * TextureSize * 4];
        new Random(2).NextBytes(pixels);
        for (var i = 3; i < pixels.Length; i += 4)
            pixels[i] = 255;
        return pixels;
    }
}
