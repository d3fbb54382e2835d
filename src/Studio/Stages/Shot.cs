using SkiaSharp;

namespace Studio.Stages;

/// <summary>What is on the stage for a while, the farthest first.</summary>
public sealed record Shot(float Length, List<Actor> Actors)
{
    public void Perform(SKCanvas canvas, float time)
    {
        foreach (var actor in Actors)
            actor.Perform(canvas, time, Length);
    }
}
