namespace Game.Tests;

/// <summary>The steps that the tests of the character screens share.</summary>
static class CharacterScreens
{
    public static void OpenList(this TestGame game)
    {
        game.WaitFor("ButtonRight").Tap();
        FramesUntil(static () => HomeManager.Inst!.IsCharacaterDialogInit);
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
        FramesUntil(static () => Scenes.Get<CharacterStand>()?.Character is not null);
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
}
