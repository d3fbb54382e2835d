using System.Numerics;

namespace Game.Tests;

/// <summary>A player who never buys more time.</summary>
sealed class Thrifty(IPlayer player) : IPlayer
{
    public Vector2? TapAt(int frame) =>
        Scenes.Get<TimeExtentionDialog>() is { } offer
            ? ShownObject.PointToTouch(offer.Object.Need("ButtonNo"))
            : player.TapAt(frame);
}
