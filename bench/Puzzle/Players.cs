using Engine;
using Game.Tests;

namespace Bench.Puzzle;

static class Players
{
    /// <summary>Lets a player tap before a frame, if they want to.</summary>
    public static void Touch(this IPlayer player, int frame)
    {
        if (player.TapAt(frame) is not { } point)
            return;
        Input.Press(point);
        Input.Release(point);
    }
}
