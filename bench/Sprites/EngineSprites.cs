using System.Diagnostics;
using System.Numerics;
using Engine;
using Raylib_cs;

namespace Bench.Sprites;

/// <summary>Draws the crowd through the engine's painter, from the frame's beginning to the swap.</summary>
static class EngineSprites
{
    public static TimeSpan Measure()
    {
        var eye = new SceneObject("Camera");
        eye.Place.LocalPosition = new Vector3(0, 0, -10);
        var camera = eye.Add<Engine.Camera>();
        // One unit a pixel, with sprites of a hundred pixels a unit made as much larger.
        camera.Height = SpriteField.Height;
        new SceneObject("Crowd").Add<Crowd>();
        var best = TimeSpan.MaxValue;
        for (var frame = 0; frame < SpriteField.Frames; frame++)
        {
            var clock = Stopwatch.StartNew();
            Runtime.Frame(1 / 60f);
            best = clock.Elapsed < best ? clock.Elapsed : best;
            Raylib.SwapScreenBuffer();
        }
        return best;
    }

    sealed class Crowd : Renderer
    {
        readonly Engine.Sprite[] _sprites = Cut();
        int _frame;

        protected override void Paint(Painter painter)
        {
            _frame++;
            for (var i = 0; i < SpriteField.Count; i++)
            {
                var (sin, cos) = MathF.SinCos(SpriteField.TurnOf(i, _frame));
                var place = SpriteField.Places[i];
                var toWorld = Matrix4x4.Identity;
                (toWorld.M11, toWorld.M12) = (cos * Engine.Sprite.PixelsPerUnit, sin * Engine.Sprite.PixelsPerUnit);
                (toWorld.M21, toWorld.M22) = (-toWorld.M12, toWorld.M11);
                (toWorld.M41, toWorld.M42) = (place.X - SpriteField.Width / 2, SpriteField.Height / 2 - place.Y);
                painter.Draw(_sprites[i % _sprites.Length], toWorld, Engine.Color.White);
            }
        }

        static Engine.Sprite[] Cut()
        {
            var texture = new Texture(SpriteField.TextureSize, SpriteField.TextureSize, SpriteField.Pixels);
            return
            [
                .. Enumerable
                    .Range(0, 4)
                    .Select(SpriteField.CornerOf)
                    .Select(corner => new Engine.Sprite(
                        "",
                        texture,
                        new Rect(corner.X, corner.Y, SpriteField.SpriteSize, SpriteField.SpriteSize),
                        new Vector2(0.5f),
                        default
                    )),
            ];
        }
    }
}
