using Game.Tests;
using Xunit;

namespace App.Tests;

/// <summary>The program as it is started by its player, with a window and a mouse.</summary>
public sealed class WindowTests
{
    /// <summary>What the game's log says when each button has appeared.</summary>
    static readonly (string Line, string Button)[] Road =
    [
        ("title SHOW_DORV_LOGIN", "DorvButtonRoot/ButtonGuestLogin"),
        ("dialog GuestConfirmDialog", "DialogRoot1/ButtonGuestLogin"),
        ("dialog DialogRoot", "DialogRoot2/ButtonYes"),
        ("title SHOW_START", "Button_ui_title_start"),
        // The welcome, the first draw, the creature's greeting, the way to the board, and what to do there.
        ("dialog HowToPlayDialog", "ButtonCenter"),
        ("dialog GachaResultDialog", "ButtonCenter"),
        ("dialog HowToPlayDialog", "ButtonCenter"),
        ("dialog HowToPlayDialog", "ButtonCenter"),
        ("dialog HowToPlayDialog", "ButtonNextStep"),
        ("GO!!", ""),
    ];

    [Fact]
    public void A_guest_reaches_the_first_lesson_with_the_mouse()
    {
        // The same road without a window tells where the buttons are.
        var points = Road[..^1].Select(static step => step.Button).ToList();
        using var first = TestGame.Start(fresh: true);
        var taps = points.ConvertAll(button => first.WaitFor(button).Tap());
        first.Close();

        using var desktop = new Desktop();
        desktop.StartGame();
        desktop.WaitFor(Road[0].Line);
        foreach (var (point, next) in taps.Zip(Road[1..]))
        {
            desktop.Click(point);
            desktop.WaitFor(next.Line);
        }
    }
}
