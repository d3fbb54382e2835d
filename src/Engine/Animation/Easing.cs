namespace Engine;

/// <summary>The curves behind <see cref="Ease"/>, from (0, 0) to (1, 1).</summary>
public static class Easing
{
    const float Overshoot = 1.70158f;

    public static float Apply(Ease ease, float t) =>
        ease switch
        {
            Ease.In => t * t,
            Ease.Out => 1 - (1 - t) * (1 - t),
            Ease.Smooth => t * t * (3 - 2 * t),
            Ease.Back => 1 + (Overshoot + 1) * Cube(t - 1) + Overshoot * (t - 1) * (t - 1),
            Ease.Bounce => Bounce(t),
            Ease.Step => t < 1 ? 0 : 1,
            _ => t,
        };

    static float Cube(float x) => x * x * x;

    /// <summary>Four parabolas, each lower and shorter than the last.</summary>
    static float Bounce(float t)
    {
        const float Steepness = 7.5625f;
        const float Part = 1 / 2.75f;
        return t switch
        {
            < Part => Steepness * t * t,
            < 2 * Part => Bow(1.5f, 0.75f),
            < 2.5f * Part => Bow(2.25f, 0.9375f),
            _ => Bow(2.625f, 0.984375f),
        };

        float Bow(float middle, float top) => Steepness * (t - middle * Part) * (t - middle * Part) + top;
    }
}
