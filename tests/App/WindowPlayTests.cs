using System.Numerics;
using Game.Tests;
using Xunit;

namespace App.Tests;

public sealed class WindowPlayTests
{
    [Fact]
    public void A_play_with_the_mouse_scores_and_reaches_its_result()
    {
        // A play without a window tells where the pieces are.
        Vector2[] pieces;
        using (TestPlay.Start())
            pieces = [.. TestPlay.Places.Select(TestPlay.PointOf)];

        using var desktop = new Desktop();
        desktop.StartGame("--scene", "PuzzleMain");
        desktop.WaitFor("GO!!");
        // The board is drawn by lot, but whoever taps every piece finds its groups.
        desktop.ClickEach([.. pieces, .. pieces]);

        Assert.DoesNotContain("score 0,", desktop.WaitFor("play ended with"));
        desktop.WaitFor("dialog ResultGrowthPieceDialog");
    }
}
