using System.Numerics;
using Raylib_cs;
using Testing;
using Runtime = Engine.Runtime;

namespace Bench.Home;

/// <summary>The least that any screen costs: a cleared window and one sprite that fills it.</summary>
static class Floor
{
    const int Rounds = 600;

    /// <summary>
    /// The processor time of a whole frame of what is loaded, drawing included, in floors. Frame and floor take turns,
    /// so that other programs disturb both alike.
    /// </summary>
    public static double MeasureFrame(Action? beforeFrame)
    {
        var picture = Raylib.GenImageColor((int)Engine.Screen.Width, (int)Engine.Screen.Height, Color.Pink);
        var sprite = Raylib.LoadTextureFromImage(picture);
        Raylib.UnloadImage(picture);
        Raylib.SetTextureFilter(sprite, TextureFilter.Bilinear);
        var ratios = new double[Rounds];
        for (var i = 0; i < Rounds; i++)
        {
            beforeFrame?.Invoke();
            FrameLoop.FinishBackgroundWork();
            ratios[i] = TimeOf(static () => Runtime.Frame(FrameLoop.FrameTime)) / TimeOf(() => Draw(sprite));
        }
        Raylib.UnloadTexture(sprite);
        Array.Sort(ratios);
        return ratios[Rounds / 2];
    }

    static double TimeOf(Action draw)
    {
        var start = ProcessorTime.OfProcess;
        draw();
        Raylib.SwapScreenBuffer();
        return ProcessorTime.OfProcess - start;
    }

    static void Draw(Texture2D sprite)
    {
        // The engine draws into a larger viewport.
        Rlgl.Viewport(0, 0, Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        var window = new Rectangle(0, 0, Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        Raylib.ClearBackground(Color.White);
        Raylib.DrawTexturePro(
            sprite,
            new Rectangle(0, 0, sprite.Width, sprite.Height),
            window,
            Vector2.Zero,
            rotation: 0,
            Color.White
        );
        Rlgl.DrawRenderBatchActive();
    }
}
