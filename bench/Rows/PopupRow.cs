using Bench.Home;
using Engine;
using Game.Tests;
using Testing;

namespace Bench.Rows;

/// <summary>The pictures that greet a player lie over a room in which everything lives on.</summary>
sealed class PopupRow : IRow
{
    /// <summary>A Thursday, which greets with the poster of the week's event.</summary>
    static readonly DateTime Arrival = new(2026, 10, 8, 9, 0, 0);

    public string Subject => FrameCosts.RateOf("popup over the room");

    public string Aim => FrameCosts.RateAim;

    public Task<Finding> Measure()
    {
        FreshStart.Begin();
        using var game = TestGame.Start(player: "regular", date: Arrival);
        using var window = new GameWindow("arrival");
        window.Frame();
        game.GoHomeUntil("ButtonCloseBanner");
        return Task.FromResult(FrameCosts.Measure().JudgeRate());
    }
}
