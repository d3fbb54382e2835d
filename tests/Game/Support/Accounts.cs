namespace Game.Tests;

static class Accounts
{
    /// <summary>Links the guest, who is in the room, to a platform account, and comes home again with all progress.</summary>
    public static void LinkAccount(this TestGame game)
    {
        MigrationConfirmDialog.OfferToGuest(HomeManager.Inst!);
        game.WaitFor("ButtonYes").Tap();
        game.WaitFor("ButtonOk").Tap();
        game.GoHome();
    }
}
