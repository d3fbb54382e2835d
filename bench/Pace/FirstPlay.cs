using Game.Tests;
using Lumo;
using Testing;

namespace Bench.Pace;

/// <summary>
/// What a regular player closes on the way to the first play of a Monday and of the day after. A login card wants two
/// taps, since it has a page for tomorrow.
/// </summary>
sealed class FirstPlay
{
    /// <summary>A day of a showdown, whose end Monday tells.</summary>
    static readonly DateTime Sunday = new(2026, 5, 24, 20, 0, 0);

    public FirstPlay()
    {
        FreshStart.Begin();
        using var game = TestGame.Start(player: "regular", date: Sunday);
        game.GoHome();
        Monday = ComeBack(game, Sunday.AddDays(1));
        Tuesday = ComeBack(game, Sunday.AddDays(2));
    }

    public (int Screens, int Taps) Monday { get; }

    public (int Screens, int Taps) Tuesday { get; }

    static (int Screens, int Taps) ComeBack(TestGame game, DateTime date)
    {
        FreshStart.SetDate(date);
        game.Restart();
        game.WaitFor("Button_ui_title_start").Tap();
        var taps = game.WaitForRoom();
        return (DialogManager.Inst.OpenedCount, taps);
    }
}
