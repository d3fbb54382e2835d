using Xunit;
using static Lumo.AppDefine;

namespace Game.Tests;

public sealed class RankingTests : IDisposable
{
    readonly TestGame _game = TestGame.Start(player: "regular");

    public RankingTests() => _game.GoHome();

    static DataAdapter Data => Common.Inst.Data;
    static DisplayMode Mode => HomeManager.Inst!.GetDisplayMode();
    static RankingList List => Scenes.Get<RankingController>()!.List;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_heart_is_sent_once_and_rests_for_an_hour_also_in_a_refilled_row()
    {
        OpenBoard();
        Assert.Equal(DisplayMode.RANKING, Mode);
        Assert.Contains("残り4日", ShownTexts);
        var friend = NameRowAbovePlayer();
        SendHeart("ButtonNo");
        Assert.Empty(_game.Stored.Friends);

        ExpectError("NetworkAccess failed");
        _game.LoseReplyOnce("Friend/sendHeart");
        SendHeart("ButtonYes");
        _game.WaitForText("ハートを送りました");
        _game.CloseDialog<BingoDialog>();
        _game.WaitFor("ButtonCenter").Tap();
        Assert.Equal([friend.UserID], _game.Stored.Friends.Keys);
        Assert.Equal(1, Data.UserBingoData.BingoList.Count(static cell => cell is { BingoID: 3, Clear: 1 }));

        List.Object.Need<CachedVerticalList>().SetItemCount(Data.FriendDataList.Count + 1, isResetPosition: false);
        Assert.StartsWith("59:5", _game.Find<Label>("Above/TextRestTime").Text);
        Assert.False(_game.Find<Button>("Above/ButtonHeart").Interactable);

        FreshStart.SetDate(Time.Date.AddHours(1));
        Frame();
        Assert.True(_game.Find<Button>("Above/ButtonHeart").Interactable);
        Assert.Null(TestGame.Find("Above/RestTime"));
    }

    [Fact]
    public void Refusals_leave_tab_and_heart_to_be_tried_again()
    {
        Refuse("Ranking/getCurrentRankingData", () => _game.WaitFor("ButtonPull").Tap());
        Assert.Equal(DisplayMode.ROOM, Mode);
        OpenBoard();
        NameRowAbovePlayer();
        Refuse("Friend/sendHeart", () => SendHeart("ButtonYes"));
        SendHeart("ButtonNo");
        _game.WaitFor("ButtonCloseRanking").Tap();
        Assert.Equal(DisplayMode.ROOM, Mode);
        OpenBoard();
    }

    [Fact]
    public void A_board_that_is_hidden_while_it_comes_out_leaves_the_mode_alone()
    {
        _game.WaitFor("ButtonPull").Tap();
        _game.WaitFor("ButtonCloseRanking");
        Assert.Equal(DisplayMode.ROOM, Mode);
        HomeManager.Inst!.RankingController.Hide();
        TestGame.Pass(1);
        Assert.Equal(DisplayMode.ROOM, Mode);
    }

    [Fact]
    public void An_account_hears_once_that_friends_see_its_scores_and_can_invite()
    {
        _game.LinkAccount();
        _game.WaitFor("ButtonPull").Tap();
        _game.WaitForText("友だちに自分のランキングが");
        _game.WaitFor("ButtonOk").Tap();
        Refuse("Friend/getInviteUserData", () => _game.WaitFor("ButtonInvite/Button").Tap());
        _game.WaitFor("ButtonInvite/Button").Tap();
        FramesUntil(static () => Mode == DisplayMode.INVITE);
        _game.WaitFor("ButtonCenter").Tap();
        Assert.Equal(DisplayMode.RANKING, Mode);

        _game.Restart();
        _game.GoHome();
        OpenBoard();
    }

    [Fact]
    public void The_own_row_leads_to_the_record_where_long_names_and_large_figures_fit()
    {
        var record = Data.UserRecordData;
        (record.Name, record.AllHighScore, record.TotalBombCount) = (
            "じゅげむじゅげむ ごこうのすりきれ",
            12_345_678_901,
            1_234_567
        );
        Data.FriendDataList.ForEach(static friend => friend.Name += "<b>だいすき WWWWWWWW");
        Data.UserLoginBonusData.isSpecialLoginBonusOpenning = true;
        Data.SubCharacter = null;
        OpenBoard();
        _game.WaitFor("ButtonPlayerInfo").Tap();
        _game.WaitForText("12,345,678,901");
        Assert.Equal(("Lv15", "240"), (_game.Find<Label>("UserMain").Text, _game.Find<Label>("PlayTimesValue").Text));
        Assert.EndsWith("...", _game.Find<Label>("UserName").Text);
        Assert.Equal("Lv0", _game.Find<Label>("UserSub").Text);

        Refuse("Room/getSpecialLoginBonusList", () => _game.WaitFor("LoginBonusButton").Tap());
        Assert.False(Data.UserLoginBonusData.isGoingToShowSpecialLoginBonus);
        _game.WaitFor("ButtonCenter").Tap();
        _game.WaitFor("ButtonCloseRanking").Tap();
    }

    [Fact]
    public void Rows_that_a_long_list_uses_again_keep_nothing_of_their_earlier_friends()
    {
        OpenBoard();
        List.Show([
            .. Enumerable
                .Range(1, 40)
                .Select(static rank => new RankingUserData
                {
                    Rank = rank,
                    Name = $"{rank}ばんめの とても ながい なまえ",
                    Score = 123_456_789 / rank,
                    MainCharacterID = rank == 1 ? 1001 : 0,
                    PresentRestTime = rank == 1 ? 3725.5f : 0,
                }),
        ]);
        var row = List.Object.GetInChildren<RankingInfo>()!;
        _game.WaitForText("62:05");
        TestGame.Pass(1);
        List.ScrollToPlayer();
        TestGame.Pass(1);

        Assert.Equal("31", row.Object.Need<Label>("TextRank").Text);
        Assert.Matches(@"^31ばんめ.*\.\.\.$", row.Object.Need<Label>("TextName").Text);
        Assert.Equal(
            (false, false),
            (row.ButtonHeart.RestTime.Active, row.Object.Need<Image>("ImageMainIcon").Enabled)
        );
    }

    [Theory]
    [InlineData(7, "スコア20万点達成！")]
    [InlineData(14, "先週のごほうびはなかったよ")]
    public void A_new_week_begins_with_the_last_ones_ranking_and_its_reward(int days, string reward)
    {
        FreshStart.SetDate(Time.Date.AddDays(days));
        _game.Restart();
        _game.GoHomeUntil("ImageRewardAmount");
        Assert.Equal(3, Scenes.ListShown().Count(static thing => thing.Name == "ImageRewardAmount"));
        Assert.Equal(days == 7, ShownTexts.Contains("310,000"));
        TestGame.Pass(3);
        Assert.Equal(1, _game.Find<ScrollView>("List/ScrollView").NormalizedPosition.Y);
        _game.WaitFor("ButtonCenter").Tap();
        _game.WaitForText(reward);
        _game.WaitFor("ButtonCenter").Tap();
        Assert.Null(Data.PreviousRankingData);
    }

    [Theory]
    [InlineData("", "2 me 0, 3 a 0, 4 b 0")]
    [InlineData("1 a 9000000000, 1 me 5, 3 stranger 4", "1 a 9000000000, 1 me 5, 2 b 0")]
    [InlineData("1 b 7, 2 noid 6, 3 me 5, 4 b 4", "1 b 7, 2 noid 6, 3 me 5, 4 b 4")]
    public void The_servers_rows_stay_as_they_are_and_the_unranked_follow(string sent, string shown)
    {
        Common.Inst.AppData.MID = "me";
        Data.FriendDataList =
        [
            new() { MID = "a", UserID = 1 },
            new() { MID = "noid" },
            new() { MID = "b", UserID = 2 },
        ];
        var rows = sent.Split(", ", StringSplitOptions.RemoveEmptyEntries)
            .Select(static row => row.Split(' '))
            .Select(static row => $$"""{"RANK":{{row[0]}},"MID":"{{row[1]}}","SCORE":{{row[2]}}}""");
        var ranking = new RankingData().SetData(Replies.Read($$"""{"RANKING_LIST":[{{string.Join(',', rows)}}]}"""));

        Assert.Equal(
            shown,
            string.Join(", ", ranking.UserList.Select(static row => $"{row.Rank} {row.MID} {row.Score}"))
        );
    }

    void OpenBoard()
    {
        _game.WaitFor("ButtonPull").Tap();
        FramesUntil(static () => Mode == DisplayMode.RANKING);
    }

    /// <summary>The board opens with the player's row as the second in view. The first is named "Above".</summary>
    FriendData NameRowAbovePlayer()
    {
        var own = _game.Find<Button>("ButtonPlayerInfo").Object.GetInParents<RankingInfo>()!.Object;
        var above = own.Parent!.Children[own.SiblingIndex - 1];
        above.Name = "Above";
        return Data.FriendDataList.Single(friend => friend.Name == above.Need<Label>("TextName").Text);
    }

    void SendHeart(string answer)
    {
        _game.WaitFor("Above/ButtonHeart").Tap();
        _game.WaitFor(answer).Tap();
    }

    void Refuse(string command, Action send)
    {
        _game.RefuseOnce(command);
        send();
        _game.WaitFor("PanelDialog/ButtonClose").Tap();
    }
}
