using Server;
using Server.Commands;

namespace Game.Tests;

/// <summary>Steps that the tests of any screen may take.</summary>
static class Steps
{
    public static string TextOf(this TestGame game, string path) => game.Find<Label>(path).Text;

    /// <summary>Closes the frontmost dialog with the footer, and waits until it has gone.</summary>
    public static void CloseDialog<T>(this TestGame game)
        where T : BaseDialog
    {
        game.WaitFor("ButtonCenter").Tap();
        FramesUntil(static () => Scenes.Get<T>() is null);
    }

    /// <summary>Taps buttons whenever they can be reached, as an impatient player does.</summary>
    public static void TapUntil(this TestGame game, string[] buttons, Func<bool> isThere) =>
        FramesUntil(() =>
        {
            foreach (var button in buttons)
            {
                if (!isThere() && TestGame.PointOf(button) is { } point)
                    ShownObject.Touch(point);
            }
            return isThere();
        });

    /// <summary>Has the server refuse a command the next time that it comes.</summary>
    public static void RefuseOnce(this TestGame game, string command, int code = 302, string message = "だめです") =>
        game.Server!.Trouble = new Trouble
        {
            Command = command,
            Times = 1,
            Refusal = new CommandFailure(new(code), message),
        };

    /// <summary>Has the server carry out a command the next time that it comes, and lose the reply.</summary>
    public static void LoseReplyOnce(this TestGame game, string command) =>
        game.Server!.Trouble = new Trouble
        {
            Command = command,
            Times = 1,
            LosesReply = true,
        };

    public static void Type(this TextField field, string text)
    {
        field.BeginEdit();
        field.Text = text;
        field.EndEdit();
    }

    /// <summary>Taps a button whose command the server refuses, and closes the error.</summary>
    public static void TapRefused(this TestGame game, string button, string command)
    {
        game.RefuseOnce(command);
        game.WaitFor(button).Tap();
        game.WaitFor("PanelDialog/ButtonClose").Tap();
        TestGame.Pass(1);
    }
}
