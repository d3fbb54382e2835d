using System.Numerics;

namespace Game.Tests;

/// <summary>Somebody who plays a <see cref="TestPlay"/>.</summary>
public interface IPlayer
{
    /// <summary>Where the screen is tapped before a frame, counted from GO; none for most frames.</summary>
    Vector2? TapAt(int frame);
}
