using Server.Features;
using Xunit;

namespace Game.Tests;

public sealed class BingoTests : SocialTest
{
    /// <summary>The count of lines in each reward's dialog that was closed.</summary>
    readonly List<string> _lines = [];

    static UserBingoData Bingo => Data.UserBingoData;
    static BingoDialog? Card => Scenes.Get<BingoDialog>();

    [Fact]
    public void The_whole_card_is_finished_through_its_shortcuts_and_opens_the_panels()
    {
        BeginAt(level: 6);
        ReleaseACap();
        SendAHeart();
        ReceiveAPresent();
        BuyFurniture();
        for (var play = 0; play < TestGame.Tables.Bingo.Cells[1].Goal; play++)
            PlayFrom(play == 0 ? "Cell4" : "Cell2");
        Assert.Equal([9], Bingo.BingoList.Where(static cell => cell.Clear != 1).Select(static cell => cell.BingoID));
        Draw();

        Assert.Equal(["1", "2", "3", "4", "5", "6", "7", "8"], _lines);
        Assert.Equal(8, Game.Stored.Presents.Waiting.Count(static present => present.Reason == PresentReason.Bingo));
        Assert.Null(TestGame.Find("ButtonBingo"));
        Game.ShowPanels();
        Game.WaitFor("Sheet1/ButtonPanelStart");
    }

    [Fact]
    public void A_card_that_a_play_completes_is_celebrated_though_home_says_it_is_over()
    {
        BeginAt(level: 6, cleared: [1, 2, 3, 5, 6, 7, 8, 9]);
        PlayFrom("Cell4");
        Assert.Equal(["7", "8"], _lines);
        Assert.Null(TestGame.Find("ButtonBingo"));
        Assert.Equal(["CLEAR_BINGO_SHEET_1_NUMBER_4"], Analytics("TYPE_BINGO", "L_ANM"));
    }

    [Fact]
    public void A_card_that_presents_complete_is_celebrated_after_the_next_play()
    {
        BeginAt(level: 6, cleared: [1, 2, 3, 4, 6, 7, 8, 9]);
        OpenBox();
        Tap("ButtonReceiveAll");
        Accept("まとめて");
        TapCenter();
        WaitForRoom();
        Game.ReloadHome();
        Game.WaitForRoom();
        Assert.Empty(_lines);

        TapCenter();
        Game.PlayRound();
        Game.LeaveResult("ButtonNo");
        WatchCard();
        Assert.Equal(["5", "6", "7", "8"], _lines);
        Game.WaitForRoom();
        Assert.Null(TestGame.Find("ButtonBingo"));
    }

    [Fact]
    public void Cells_that_are_done_locked_or_without_a_screen_lead_nowhere()
    {
        BeginAt(level: 2, cleared: [1, 2, 3]);
        Tap("ButtonBingo/Button");
        Assert.Equal("3", Game.Find<Label>("Cell7/LV").Text);
        Assert.Equal(["Line1"], Card!.Lines.Where(static line => line.Active).Select(static line => line.Name));
        foreach (var cell in (string[])["Cell2", "Cell5", "Cell7"])
            Tap(cell);
        TestGame.Pass(1);
        Assert.True(Card.Alive);
        TapCenter();
        WaitForRoom();
    }

    [Fact]
    public void A_shortcut_from_the_card_after_a_play_leads_to_the_next_play()
    {
        BeginAt(level: 6);
        Play("Cell4");
        Tap("Cell2");
        FramesUntil(static () => Scenes.Get<PuzzleSetupDialog>() is not null);
        TestGame.Pass(5);
        Assert.Equal((AppDefine.DisplayMode.PUZZLE_SETUP, 1), (Mode, DialogManager.Inst.CurrentDialogNum));
        TapCenter();
        Game.WaitForScene(AppDefine.SceneName.Puzzle);
    }

    [Fact]
    public void What_a_shortcut_from_the_card_cuts_off_comes_at_the_next_arrival()
    {
        BeginAt(level: 6);
        Follow("Cell4");
        Game.PlayRound(new ChainBuilder(Strength.Usual, seed: 1));
        FreshStart.StayUntil(Time.Date.AddDays(1));
        Game.LeaveResult("ButtonNo");
        Game.WaitForRoom(until: "Cell2");
        FramesUntil(static () => TestGame.CanTouch("ButtonCenter"));
        Tap("Cell2");
        Game.PlayRound();
        Game.LeaveResult("ButtonNo");

        Game.WaitForRoom(until: "Days");
        Assert.NotNull(Scenes.Get<RegularLoginBonusDialog>());
        Game.WaitForRoom();
    }

    /// <summary>The leader waits at its first level cap, and a present in the box.</summary>
    void BeginAt(int level, params int[] cleared)
    {
        Begin();
        PreparedPlayer player = new()
        {
            Name = "はじめ",
            WasHomeToday = true,
            Level = level,
            Coins = 20_000,
            Characters = [new() { Id = 1027, Level = 5 }, new() { Id = 1001 }],
            Presents = [Thing(ObjectType.Opal)],
            ClearedBingoCells = cleared,
        };
        Game.Prepare(player);
        Game.GoHome();
    }

    void Follow(string cell)
    {
        WaitForRoom();
        Tap("ButtonBingo/Button");
        Tap(cell);
        FramesUntil(static () => Card is null);
    }

    /// <summary>Waits for the card, and closes each line's reward and then the card.</summary>
    void WatchCard()
    {
        FramesUntil(static () => Card is not null);
        Assert.NotEqual(0, Bingo.CurrentClearBingo);
        while (Card is { Alive: true })
        {
            FramesUntil(static () => TestGame.CanTouch("ButtonCenter"));
            if (Scenes.Get<BingoBonusDialog>() is { } bonus)
                _lines.Add(bonus.BingoClearNum.Text);
            TapCenter();
        }
        FramesUntil(static () => Card is null);
    }

    void ReleaseACap()
    {
        Follow("Cell1");
        FramesUntil(static () => HomeManager.Inst!.IsCharacaterDialogInit);
        Game.OpenDetail(Data.MainCharacter!.ID);
        Tap("ButtonReleaseLV");
        Tap("ButtonYes");
        Game.WaitForText("レベル開放しました");
        WatchCard();
        Tap("ButtonOk");
        TestGame.WaitForDialogs(2);
        TapCenter();
        TestGame.WaitForDialogs(1);
        Tap("ButtonLeft");
    }

    void SendAHeart()
    {
        Follow("Cell3");
        var own = Game.Find<Button>("ButtonPlayerInfo").Object.GetInParents<RankingInfo>()!.Object;
        own.Parent!.Children[own.SiblingIndex - 1].Name = "Above";
        Tap("Above/ButtonHeart");
        Answer(Game.TextOf("Above/TextName"), "ButtonYes");
        Game.WaitForText("ハートを送りました");
        WatchCard();
        TapCenter();
        Tap("ButtonCloseRanking");
    }

    void ReceiveAPresent()
    {
        WaitForRoom();
        OpenBox();
        TapRow("オパール");
        Tap("ButtonYes");
        Answer("受け取りました", "ButtonOk");
        TapCenter();
        WaitForRoom();
        Assert.Null(Card);
    }

    void BuyFromCard()
    {
        Follow("Cell7");
        Tap("Offer52006");
        Tap("DialogRoot2/ButtonBuy");
        Answer("購入しますか？", "ButtonYes");
    }

    void BuyFurniture()
    {
        BuyFromCard();
        Game.WaitForText("購入しました");
        WatchCard();
        Tap("ButtonOk");
        TestGame.WaitForDialogs(2);
        Tap("ButtonCancel");
        TestGame.WaitForDialogs(1);
        TapCenter();
    }

    void Play(string cell)
    {
        Follow(cell);
        Game.PlayRound(new ChainBuilder(Strength.Usual, seed: 1));
        Game.LeaveResult("ButtonNo");
    }

    void PlayFrom(string cell)
    {
        Play(cell);
        if (Bingo.CurrentClearBingo != 0)
            WatchCard();
        Game.WaitForRoom();
        Tap("ButtonCloseRanking");
    }

    void Draw()
    {
        Follow("Cell9");
        Game.WaitForScene(AppDefine.SceneName.GachaTop);
        Tap("ButtonGacha");
        Tap("ButtonYes");
        Game.WaitFor("EggGachaRoot");
        Tap("CanvasSkip/Skip");
        FramesUntil(static () => Scenes.Get<GachaResultDialog>() is not null);
        WatchCard();
        Tap("ButtonLeft");
        TestGame.WaitForDialogs(0);
        TapCenter();
        Game.WaitForRoom();
    }
}
