using SkiaSharp;
using Studio.Pictures;

namespace Studio.Stages;

/// <summary>
/// Something on the stage: it draws itself around 0, 0 and is put where its tracks say. It may come in later than the
/// shot begins, hop, and sway.
/// </summary>
public sealed record Actor(Action<SKCanvas, float> Draw, Track X, Track Y, Track Scale)
{
    /// <summary>How long an actor takes to pop up.</summary>
    const float Entrance = 0.35f;

    public required Track Turn { get; init; }

    public required Track Opacity { get; init; }

    /// <summary>The second in which it comes in.</summary>
    public float From { get; init; }

    /// <summary>The second in which it is gone.</summary>
    public float Until { get; init; } = float.MaxValue;

    /// <summary>How high it hops, in pixels, and how often a second.</summary>
    public float Hop { get; init; }

    public float Beat { get; init; } = 2;

    /// <summary>How far it sways to each side, in degrees, in the same beat.</summary>
    public float Sway { get; init; }

    public void Perform(SKCanvas canvas, float time, float length)
    {
        if (time < From || time >= Until)
            return;
        var progress = length <= 0 ? 0 : time / length;
        var entered = From <= 0 ? 1 : Math.Min(1, (time - From) / Entrance);
        var hop = MathF.Abs(MathF.Sin(time * Beat * MathF.PI));
        canvas.Save();
        canvas.Translate(X.At(progress), Y.At(progress) - Hop * hop);
        canvas.RotateDegrees(Turn.At(progress) + Sway * MathF.Sin(time * Beat * MathF.PI));
        canvas.Scale(Scale.At(progress) * Overshoot(entered));
        // A hopping actor is squashed for a moment when it lands.
        var squash = Hop > 0 ? 0.08f * MathF.Max(0, 1 - hop * 4) : 0;
        canvas.Scale(1 + squash, 1 - squash);
        canvas.DrawFading(Opacity.At(progress), () => Draw(canvas, progress));
        canvas.Restore();
    }

    /// <summary>Grows from nothing to a little too large and back.</summary>
    static float Overshoot(float x) => x >= 1 ? 1 : 1 + 2.7f * MathF.Pow(x - 1, 3) + 1.7f * MathF.Pow(x - 1, 2);
}
