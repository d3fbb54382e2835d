using System.Numerics;
using Server;
using Server.Commands;
using Xunit;
using PresentReason = Server.Features.PresentReason;

namespace Game.Tests;

public sealed class ShowdownTests
{
    const int GreatestLead = 600;

    static readonly DateTime Friday = new(2026, 5, 22, 12, 0, 0);

    [Theory]
    [InlineData(0, "A", "アメチーム", true)]
    [InlineData(14, "B", "ほしチーム", false)]
    public void A_showdown_runs_from_its_pages_to_its_result(int daysLater, string team, string name, bool wins)
    {
        var friday = Friday.AddDays(daysLater);
        using var game = TestGame.Start(player: "veteran", friday);
        game.GoHomeUntil("info1(Clone)");
        game.WaitFor("ButtonCenter").Tap();
        game.WaitFor("info2(Clone)");
        game.WaitFor("ButtonCenter").Tap();
        game.WaitFor("ButtonBPlate(Clone)").Tap();
        game.WaitFor("ButtonNoPlate(Clone)").Tap();
        game.WaitFor($"Button{team}Plate(Clone)").Tap();
        game.WaitForText($"\"{name}\"\nでよろしいですか？");
        game.WaitFor("ButtonYesPlate(Clone)").Tap();
        game.WaitForText("ごとに\nチームに");
        game.WaitForRoom();

        TapBalloon(game, team);
        game.WaitForText($"{name}を おうえんちゅう");
        game.WaitForText("残り 2日 11時間5");
        game.WaitFor("ButtonCenter").Tap();
        while (wins && game.Stored.Showdown!.Points <= GreatestLead)
            Play(game);

        FreshStart.SetDate(friday.AddDays(3));
        game.Restart();
        game.GoHomeUntil("TextRatioA");
        string[] shares = [game.Find<Label>("TextRatioA").Text, game.Find<Label>("TextRatioB").Text];
        Assert.Equal(100, shares.Sum(static share => int.Parse(share.TrimEnd('%'))));
        Assert.NotNull(TestGame.Find($"Mine{team}"));
        Assert.Null(TestGame.Find(team == "A" ? "MineB" : "MineA"));
        Assert.Equal(wins, game.Stored.Presents.Waiting.Exists(static one => one.Reason == PresentReason.Showdown));
        game.WaitFor("ButtonCenter").Tap();
        if (wins)
            Assert.Equal($"× {TestGame.Tables.Showdowns.Reward.Amount}", game.Find<Label>("Incentive/TextAmount").Text);
        game.WaitForRoom();
        Assert.Null(Scenes.Find("ShowdownBalloon"));
    }

    [Fact]
    public void Home_goes_on_without_a_team_if_the_server_refuses()
    {
        using var game = TestGame.Start(player: "regular", Friday);
        game.GoHomeUntil("ButtonAPlate(Clone)");
        game.Server!.Trouble = new Trouble
        {
            Command = "Showdown/joinTeam",
            Refusal = new CommandFailure(new((int)Tamrin.Ralto.Network.ResultCode.SHOWDOWN_SEASON_OUT), "おしまい"),
        };
        game.WaitFor("ButtonAPlate(Clone)").Tap();
        game.WaitFor("ButtonYesPlate(Clone)").Tap();
        game.WaitFor("PanelDialog/ButtonClose").Tap();
        FramesUntil(static () => TestGame.Find("TopRoot") is null);
        game.WaitForRoom();

        Assert.Equal(AppDefine.DisplayMode.ROOM, HomeManager.Inst!.GetDisplayMode());
        Assert.Null(Scenes.Find("ShowdownBalloon"));
    }

    [Theory]
    [InlineData(0.9, "集計中")]
    [InlineData(59, "あと0時間00分59秒")]
    [InlineData(3630, "あと1時間00分30秒")]
    [InlineData(183_845, "あと2日 3時間04分05秒")]
    public void The_time_left_is_written_out(double seconds, string text) =>
        Assert.Equal(text, ShowdownDialog.FormatTimeLeft("あと", TimeSpan.FromSeconds(seconds)));

    static void Play(TestGame game)
    {
        game.WaitFor("ButtonCenter").Tap();
        game.PlayRound(new ChainBuilder(Strength.Expert, seed: 1));
        game.Restart();
        game.GoHome();
    }

    static void TapBalloon(TestGame game, string team)
    {
        TestGame.WaitForDialogs(0);
        var sign = game.Find<SpriteRenderer>($"ShowdownBalloon/symbol{team}/Sign");
        var seen = RoomController.Inst!.RoomCamera.ToScreen(sign.Place.Position);
        ShownObject.Touch(new Vector2(seen.X, seen.Y));
    }
}
