namespace Game.Tests;

/// <summary>The steps that the tests of the gacha share.</summary>
static class GachaScreens
{
    /// <summary>From the room, by the list of characters.</summary>
    public static void EnterGacha(this TestGame game)
    {
        game.OpenList();
        game.WaitFor("ButtonRight").Tap();
        game.WaitForScene("GachaTop");
    }

    /// <summary>Says yes to the question that is open, skips the animation, and waits for the result.</summary>
    public static GachaResultDialog DrawAndSkip(this TestGame game)
    {
        game.WaitFor("ButtonYes").Tap();
        return game.SkipToResult();
    }

    public static GachaResultDialog SkipToResult(this TestGame game)
    {
        game.WaitFor("EggGachaRoot");
        game.WaitFor("CanvasSkip/Skip").Tap();
        FramesUntil(static () => Scenes.Get<GachaResultDialog>()?.Sheet.Stand.Character is not null);
        return Scenes.Get<GachaResultDialog>()!;
    }
}
