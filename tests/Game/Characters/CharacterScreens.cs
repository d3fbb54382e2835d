using Server;
using Server.Commands;

namespace Game.Tests;

/// <summary>The steps that the tests of the character screens share.</summary>
static class CharacterScreens
{
    public static void OpenList(this TestGame game)
    {
        game.WaitFor("ButtonRight").Tap();
        FramesUntil(static () => HomeManager.Inst!.IsCharacaterDialogInit, game.Describe);
    }

    /// <summary>From the list: turns to the character's page and taps it.</summary>
    public static void OpenDetail(this TestGame game, int characterID)
    {
        var page = Scenes.Need($"Set{characterID}").Parent!.Parent!.SiblingIndex;
        var pages = game.Find<PagingScrollRect>("CharacterScrollView");
        while (pages.CurrentPage != page)
        {
            game.WaitFor(pages.CurrentPage < page ? "ButtonIncrement" : "ButtonDecrement").Tap();
            TestGame.Pass(1);
        }
        game.WaitFor($"Set{characterID}/Button").Tap();
        FramesUntil(static () => Scenes.Get<CharacterStand>()?.Character is not null, game.Describe);
    }

    /// <summary>Closes the frontmost dialog with the footer, and waits until it has gone.</summary>
    public static void CloseDialog<T>(this TestGame game)
        where T : BaseDialog
    {
        game.WaitFor("ButtonCenter").Tap();
        FramesUntil(static () => Scenes.Get<T>() is null, game.Describe);
    }

    /// <summary>Taps a button whose command the server refuses, and closes the error.</summary>
    public static void TapRefused(this TestGame game, string button, string command)
    {
        game.Server!.Trouble = new Trouble
        {
            Command = command,
            Times = 1,
            Refusal = new CommandFailure(206, "こわれています"),
        };
        game.WaitFor(button).Tap();
        game.WaitFor("PanelDialog/ButtonClose").Tap();
        TestGame.Pass(1);
    }

    /// <summary>During a play: whose model stands beside the board.</summary>
    public static int LeaderOnBoard() =>
        Scenes
            .ListShown()
            .Select(static thing => thing.Get<CharacterController>())
            .OfType<CharacterController>()
            .Single()
            .CharacterID;

    public static bool Shows(string path) => TestGame.Find(path) is not null;

    public static string TextOf(this TestGame game, string path) => game.Find<Label>(path).Text;
}
