using System.Numerics;

namespace Game.Tests;

/// <summary>Taps what was tapped in an earlier play.</summary>
public sealed class Replay(IReadOnlyDictionary<int, Vector2> touches) : IPlayer
{
    public static Replay Nothing { get; } = new(new Dictionary<int, Vector2>());

    public Vector2? TapAt(int frame) => touches.TryGetValue(frame, out var point) ? point : null;
}
