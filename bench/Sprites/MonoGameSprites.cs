using System.Diagnostics;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Bench.Sprites;

/// <summary>Draws the crowd through MonoGame's SpriteBatch, in a window of its own.</summary>
sealed class MonoGameSprites : Microsoft.Xna.Framework.Game
{
    readonly float _scale;
    SpriteBatch _batch = null!;
    Texture2D _texture = null!;
    TimeSpan _best = TimeSpan.MaxValue;
    int _frame;

    MonoGameSprites(int height)
    {
        _scale = height / (float)SpriteField.Height;
        _ = new GraphicsDeviceManager(this)
        {
            PreferredBackBufferWidth = (int)(SpriteField.Width * _scale),
            PreferredBackBufferHeight = height,
            SynchronizeWithVerticalRetrace = false,
        };
        IsFixedTimeStep = false;
    }

    public static TimeSpan Measure(int height)
    {
        using var game = new MonoGameSprites(height);
        game.Run();
        return game._best;
    }

    protected override void LoadContent()
    {
        _batch = new SpriteBatch(GraphicsDevice);
        _texture = new Texture2D(GraphicsDevice, SpriteField.TextureSize, SpriteField.TextureSize);
        _texture.SetData(SpriteField.Pixels);
    }

    protected override void Draw(GameTime time)
    {
        var clock = Stopwatch.StartNew();
        GraphicsDevice.Clear(Color.Black);
        _batch.Begin();
        for (var i = 0; i < SpriteField.Count; i++)
            Draw(i);
        _batch.End();
        _best = clock.Elapsed < _best ? clock.Elapsed : _best;
        if (++_frame == SpriteField.Frames)
            Exit();
    }

    void Draw(int sprite)
    {
        var (x, y) = SpriteField.CornerOf(sprite);
        var place = SpriteField.Places[sprite] * _scale;
        _batch.Draw(
            _texture,
            new Vector2(place.X, place.Y),
            new Rectangle(x, y, SpriteField.SpriteSize, SpriteField.SpriteSize),
            Color.White,
            SpriteField.TurnOf(sprite, _frame),
            new Vector2(SpriteField.SpriteSize / 2),
            _scale,
            SpriteEffects.None,
            0
        );
    }
}
