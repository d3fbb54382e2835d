using Xunit;

namespace Game.Tests;

/// <summary>The ways that players take between the launch logo and the room.</summary>
public sealed class RoadTests
{
    const string Start = "Button_ui_title_start";

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_guest_reaches_home_from_a_fresh_start(bool enciphered)
    {
        using var game = TestGame.Start(fresh: true, enciphered: enciphered);
        game.WaitFor("DorvButtonRoot/ButtonGuestLogin").Tap();
        game.WaitFor("DialogRoot1/ButtonGuestLogin").Tap();
        game.WaitFor("DialogRoot2/ButtonYes").Tap();
        game.WaitFor(Start).Tap();
        game.WaitForScene("HomeMain");
        Assert.Equal(["AppLaunch", "Common", "Title", "Empty", "HomeMain"], game.Visited);
    }

    [Fact]
    public void The_account_leads_home_too_and_keeps_the_player()
    {
        using var game = TestGame.Start(fresh: true);
        game.WaitFor("DorvButtonRoot/ButtonDorvLogin").Tap();
        game.GoHome();
        var player = Common.Inst.Data.User.UserID;
        game.Restart();
        game.GoHome();
        Assert.Equal((player, AppDefine.AuthProvider.DORV), (Common.Inst.Data.User.UserID, ProviderID));
    }

    [Fact]
    public void Who_backs_out_of_the_guests_warning_can_choose_again()
    {
        using var game = TestGame.Start(fresh: true);
        game.WaitFor("DorvButtonRoot/ButtonGuestLogin").Tap();
        game.WaitFor("DialogRoot1/ButtonGuestLogin").Tap();
        game.WaitFor("DialogRoot2/ButtonNo").Tap();
        game.WaitFor("DorvButtonRoot/ButtonGuestLogin").Tap();
        game.WaitFor("DialogRoot1/ButtonDorvLogin").Tap();
        game.GoHome();
        Assert.Equal(AppDefine.AuthProvider.DORV, ProviderID);
    }

    [Fact]
    public void The_second_start_asks_nothing_and_the_settings_are_still_there()
    {
        using var game = TestGame.Start();
        game.WaitFor(Start);
        var install = Common.Inst.AppData.UUID;
        Common.Inst.AppData.SoundBGM = 12;
        Common.Inst.SaveAppData();
        game.Restart();
        game.GoHome();
        Assert.Equal((install, 12), (Common.Inst.AppData.UUID, Common.Inst.AppData.SoundBGM));
    }

    [Fact]
    public void Who_has_lost_the_platforms_files_is_still_the_same_player()
    {
        using var game = TestGame.Start();
        game.GoHome();
        var player = Common.Inst.Data.User.UserID;
        foreach (var file in Directory.GetFiles(Folders.Player, "platform*.json"))
            File.WriteAllText(file, "");
        game.Restart();
        game.GoHome();
        Assert.Equal(player, Common.Inst.Data.User.UserID);
    }

    [Fact]
    public void A_token_that_has_run_out_asks_for_a_new_sign_in()
    {
        using var game = TestGame.Start();
        Accounts.OutlastSignIn();
        game.SignInAsGuest();
        game.GoHome();
    }

    [Fact]
    public void Who_goes_back_to_an_old_account_finds_nothing_of_the_guest()
    {
        const int guestsWall = 52007;
        using var game = TestGame.Start(player: "regular");
        game.GoHome();
        game.LinkAccount();
        Accounts.OutlastSignIn();
        game.Restart();
        game.SignInAsGuest();
        game.WaitFor(Start);
        game.Prepare(
            new()
            {
                ClearedBingoCells = [1, 2, 3, 4, 5, 6, 7, 8, 9],
                Things = [global::Server.Features.Reward.Furniture(guestsWall)],
            },
            DorvAuthApi.MID
        );
        game.GoHome();
        var layout = Common.Inst.Data.GetUserFurniturePositionData(1)!.Clone();
        layout.FurnitureID[(int)FurnitureSlot.Wall] = guestsWall;
        NetManager.Inst.Furniture.SaveFurniture(1, [layout]);
        FramesUntil(static () => !NetManager.Inst.IsLoading);

        game.LinkAccount();

        var wall = FurnitureManager.Inst![FurnitureSlot.Wall]!.Need<SpriteRenderer>().Sprite!.Name;
        Assert.Equal($"furniture_{game.Stored.Rooms[0][(int)FurnitureSlot.Wall - 1]}", wall);
        game.WaitFor("ButtonBingo");
    }

    [Fact]
    public void The_opening_can_be_skipped_from_the_second_run_on()
    {
        using var game = TestGame.Start(fresh: true);
        WaitForOpening();
        game.WaitFor("ButtonSkip").Tap();
        TestGame.Pass(5);
        game.WaitFor("MoviePlayer/FullScreen");
        game.Restart(seesOpening: true);
        WaitForOpening();
        game.WaitFor("ButtonSkip").Tap();
        var tapped = Time.RealNow;
        game.WaitFor("TitlePanel");
        Assert.InRange(Time.RealNow - tapped, 0, 10);

        void WaitForOpening()
        {
            game.WaitFor("MoviePlayer/FullScreen");
            FramesUntil(static () => Scenes.Get<MoviePlayer>()!.Length > 0);
        }
    }

    [Fact]
    public void Home_can_be_entered_again_and_again()
    {
        using var game = TestGame.Start();
        game.GoHome();
        for (var i = 0; i < 2; i++)
        {
            game.Visited.Clear();
            game.ReloadHome();
            game.WaitForRoom();
            Assert.Equal(["Empty", "HomeMain"], game.Visited);
        }
    }

    [Fact]
    public void A_cleared_cache_is_filled_again()
    {
        using var game = TestGame.Start();
        var packages = Path.Combine(Folders.Cache, "ab");
        var before = Directory.GetFiles(packages).Length;
        game.WaitFor("Button_ui_title_cache_clear").Tap();
        game.WaitFor("DialogRoot1/ButtonNo").Tap();
        game.WaitFor("Button_ui_title_cache_clear").Tap();
        game.WaitFor("DialogRoot1/ButtonYes").Tap();
        game.WaitForText("キャッシュをクリアしました");
        Assert.Empty(Directory.GetFiles(packages));
        game.WaitFor("ButtonOk").Tap();
        game.GoHome();
        Assert.Equal(before, Directory.GetFiles(packages).Length);
    }

    static AppDefine.AuthProvider ProviderID => (AppDefine.AuthProvider)DorvAuthApi.ProviderID;
}
