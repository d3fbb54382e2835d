using System.Numerics;

namespace Game.Tests;

/// <summary>Taps without looking: pieces, bombs, gaps, and now and then the refresh button.</summary>
public sealed class RandomTapper(float tapsPerSecond, int seed) : Bot(tapsPerSecond, seed)
{
    const float RefreshChance = 0.03f;

    protected override Vector2? Choose() => Random.NextSingle() < RefreshChance ? RefreshButton() : Anywhere();
}
