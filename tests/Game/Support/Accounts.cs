namespace Game.Tests;

static class Accounts
{
    /// <summary>Lets the date come on which the sign-in runs out.</summary>
    public static void OutlastSignIn() =>
        FreshStart.SetDate(DateTime.UnixEpoch.AddSeconds(DorvAuthApi.CreateApi().ExpireTime));

    /// <summary>Links the guest, who is in the room, to a platform account, and comes home again with all progress.</summary>
    public static void LinkAccount(this TestGame game)
    {
        MigrationConfirmDialog.OfferToGuest(HomeManager.Inst!);
        game.WaitFor("ButtonYes").Tap();
        game.WaitFor("ButtonOk").Tap();
        game.GoHome();
    }
}
