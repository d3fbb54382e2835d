using System.Numerics;
using System.Text.Json.Nodes;
using Xunit;

namespace Game.Tests;

/// <summary>The regular player has 24,000 coins, three tickets of the score boost and one of the time boost.</summary>
public sealed class SetupTests
{
    static DataAdapter Data => Common.Inst.Data;
    static int Coins => Data.UserSecondCoin.Total;
    static int[] Chosen => [.. Boost.All.Where(boost => boost.IsChosen).Select(boost => boost.ItemID)];

    [Fact]
    public void Boosts_are_held_back_while_the_setup_is_open_and_paid_at_the_start()
    {
        using var game = OpenSetup("regular");
        game.WaitForText("デイリー");
        game.WaitFor("ButtonPlusScore").Tap();
        game.WaitFor("ButtonMinusPieceType").Tap();
        game.WaitForText("むにょらの しゅるいが ひとつ へるよ");
        TestGame.Pass(1);
        var price = PriceOf(204);
        Assert.Equal(
            ("2", $"{price}", 24_000 - price),
            (game.TextOf("TextPlusScore"), game.TextOf("TextMinusPieceType"), Coins)
        );

        game.WaitFor("ButtonLeft").Tap();
        FramesUntil(() => DialogManager.Inst.CurrentDialogNum == 0);
        Assert.Equal(24_000, Coins);
        game.WaitFor("ButtonCenter").Tap();
        game.WaitFor("MinusPieceType/Check");
        Assert.Equal(24_000 - price, Coins);

        game.WaitFor("ButtonCenter").Tap();
        FramesUntil(() => PuzzleManager.Inst is { IsInited: true });
        Assert.Equal((24_000 - price, 24_000 - price), (Coins, game.Stored.Coins.Total));
        Assert.Equal((2, 2), (Data.User.AP, Boost.All[0].Tickets));
        Assert.Equal(4, PuzzleManager.Inst!.DataAdapter.Piece.TotalPieceCount);
        Assert.Equal(["SC U_BUY_ITEM 5 to 4", "Score Plus Ticket -1", "5 to 4 1", "5 to 4 -1"], Purchases());
    }

    [Fact]
    public void A_finger_that_taps_on_starts_no_play()
    {
        using var game = TestGame.Start("regular");
        game.GoHome();
        Common.Inst.PuzzleSetupInfo.UseMinusPieceType = true;
        var play = game.WaitFor("ButtonCenter").Tap();
        ShownObject.Hammer(play, seconds: 3);
        game.WaitForText("チケットがない分はコインを消費します");
        Assert.False(HomeManager.Inst!.IsLeaving);

        game.WaitFor("ButtonCenter").Tap();
        FramesUntil(() => HomeManager.Inst is null or { IsLeaving: true });
    }

    [Fact]
    public void A_boost_beyond_the_balance_is_refused_until_coins_are_bought()
    {
        var (pieceType, skill) = (PriceOf(204), PriceOf(206));
        using var game = OpenSetup("regular");
        Data.UserSecondCoin = new() { Total = pieceType + skill - 1 };
        game.WaitFor("ButtonMinusPieceType").Tap();
        game.WaitFor("ButtonSkillMax").Tap();
        game.WaitForText("コインが不足しています");
        game.WaitFor("DialogRoot2/ButtonNo").Tap();
        Assert.Equal((skill - 1, 204), (Coins, Assert.Single(Chosen)));

        Data.UserSecondCoin = new() { Total = pieceType + skill + 4000 };
        game.WaitFor("ButtonSkillMax").Tap();
        Assert.Equal(4000, Coins);
        game.WaitFor("ButtonLeft").Tap();
        FramesUntil(() => DialogManager.Inst.CurrentDialogNum == 0);
        Assert.Equal(pieceType + skill + 4000, Coins);

        Data.UserSecondCoin = new() { Total = pieceType + skill - 1 };
        game.WaitFor("ButtonCenter").Tap();
        game.WaitFor("TextInfo");
        Assert.Equal((pieceType + skill - 1, 0), (Coins, Chosen.Length));
    }

    [Fact]
    public void Below_level_5_the_boosts_are_locked()
    {
        using var game = OpenSetup("beginner");
        game.WaitFor("ImageMask");
        TestGame.Pass(1);
        ShownObject.Touch(Camera.Main!.ToScreen(Scenes.Need("ButtonPlusCoin").Place.Position).AsVector2());
        Assert.Empty(Chosen);
    }

    [Fact]
    public void With_the_days_missions_done_the_setup_says_so()
    {
        using var game = TestGame.Start("regular");
        game.GoHome();
        foreach (var mission in Data.Mission.NormalMissionList)
            mission.Value = mission.ClearValue;
        game.WaitFor("ButtonCenter").Tap();
        game.WaitFor("TextMissionAllClear");
        TestGame.Pass(1);
        Assert.False(Scenes.Need("MissionInfo").IsShown);
    }

    [Fact]
    public void A_trial_inherits_no_boost_and_takes_none_for_the_score()
    {
        using var game = TestGame.Start("regular");
        game.GoHome();
        Common.Inst.PuzzleSetupInfo.UseFeverMax = true;
        var footer = HomeManager.Inst!.FooterController;
        footer.Start(footer.OpenPuzzleSetupDialog(PuzzleSetupInfo.PuzzlePlayMode.TRIAL));
        game.WaitFor("TextTrialNotice");
        game.WaitFor("ButtonPlusCoin").Tap();
        game.WaitFor("ButtonPlusScore").Tap();
        game.WaitForText("スコアアップは使えません");
        Assert.Equal((24_000 - PriceOf(202), 202), (Coins, Assert.Single(Chosen)));
    }

    static int PriceOf(int boost) => TestGame.Tables.Puzzle.Boosts.Single(offer => offer.Item == boost).Price;

    static TestGame OpenSetup(string player)
    {
        var game = TestGame.Start(player);
        game.GoHome();
        game.WaitFor("ButtonCenter").Tap();
        game.WaitFor("TextInfo");
        return game;
    }

    /// <summary>What the analytics have heard of coins spent on items, and of boosts.</summary>
    static IEnumerable<string> Purchases() =>
        from line in PlatformTest.ReadLog("analytics.log")
        where line.Contains("BUY_ITEM") || line.Contains("USE_ITEM")
        let json = JsonNode.Parse(line[line.IndexOf('{')..])!
        select json["L_MRSN"] is null
            ? $"{json["L_ITEM_NM"]} {json["L_ITEM_C"]}"
            : $"{json["L_TAG"]} {json["L_MRSN"]} {json["L_MRSN_DTL"]}";
}
