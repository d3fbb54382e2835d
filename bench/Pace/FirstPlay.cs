using Engine;
using Game.Tests;
using Testing;

namespace Bench.Pace;

/// <summary>How many screens a regular player closes on the way to the first play of a Monday and of the day after.</summary>
sealed class FirstPlay
{
    /// <summary>A day of a showdown, whose end Monday tells.</summary>
    static readonly DateTime Sunday = new(2026, 5, 17, 20, 0, 0);

    public FirstPlay()
    {
        FreshStart.Begin();
        using var game = TestGame.Start(player: "regular", date: Sunday);
        game.GoHome();
        Monday = ComeBack(game, Sunday.AddDays(1));
        Tuesday = ComeBack(game, Sunday.AddDays(2));
    }

    public int Monday { get; }

    public int Tuesday { get; }

    static int ComeBack(TestGame game, DateTime date)
    {
        FreshStart.SetDate(date);
        game.Restart();
        game.WaitFor("Button_ui_title_start").Tap();
        return game.WaitForRoom();
    }
}
