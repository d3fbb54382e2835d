namespace Game.Tests;

static class MissionScreens
{
    /// <summary>From the room to the tab of the sheets, for a player who has lessons left.</summary>
    public static void ShowPanels(this TestGame game)
    {
        TestGame.WaitForDialogs(0);
        game.WaitFor("ButtonLeft").Tap();
        game.WaitFor("ButtonLeftArrow").Tap();
        game.WaitFor("TabPanel").Tap();
    }
}
