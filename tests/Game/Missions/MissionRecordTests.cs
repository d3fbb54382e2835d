using Xunit;
using static Game.Tests.Replies;

namespace Game.Tests;

public sealed class MissionRecordTests
{
    [Fact]
    public void A_map_changes_only_the_lists_that_it_names_and_keeps_every_panel_in_its_place()
    {
        var missions = new MissionData().SetData(
            Read(
                """
                {"NORMAL_MISSION":[{"VALUE":5000000000,"CONDITIONS_TYPE":32}],"CURRENT_SHEET_ID":2,
                 "PANEL_MISSION":[{"PANEL_LIST":[{"VALUE":0}]},{"PANEL_LIST":[7,{"PANEL_ID":4,"VALUE":1}]}]}
                """
            )
        );
        missions.SetData(Read("""{"IS_IN_EVENT":1}"""));

        var mission = Assert.Single(missions.NormalMissionList);
        Assert.Equal(
            (5_000_000_000, MissionConditionsType.CONDITIONS_TYPE_NONE),
            (mission.Value, mission.ConditionsType)
        );
        Assert.Equal((2, true), (missions.CurrentSheetID, missions.IsInEvent));
        Assert.Equal([false, true], missions.PanelMissionInfoList.Select(static sheet => sheet.IsStarted));
        Assert.Equal([0, 4], missions.PanelMissionInfoList[1].PanelMissionList.Select(static panel => panel.PanelID));
    }

    [Fact]
    public void The_bingo_card_opens_for_news_and_a_later_line_replaces_one_that_waits()
    {
        using var game = TestGame.Start(player: "regular");
        var card = new UserBingoData();
        const string Cells = """ "BEGINNER_BINGO_LIST":[{"BINGO_ID":1}] """;

        Tell($$"""{"BEGINNER_BINGO_RESULT":[],"BEGINNER_BINGO_CLEAR":5,{{Cells}},"PRESENT_NUM":8}""");
        Assert.Equal(
            (true, false, 5, 8),
            (
                card.IsGoingToShowBingoDialog,
                card.IsGoingToShowBonusDialog,
                card.CurrentClearBingo,
                Common.Inst.Data.User.MailNum
            )
        );

        Tell("""{"BEGINNER_BINGO_RESULT":[]}""");
        Assert.Equal((false, 5, 1), (card.IsGoingToShowBingoDialog, card.CurrentClearBingo, card.BingoList.Count));

        Tell($$"""{"BEGINNER_BINGO_RESULT":[{"BINGO_BIT":7}],{{Cells}}}""");
        Tell(
            $$"""{"BEGINNER_BINGO_RESULT":[{"BINGO_ID":5,"BINGO_BIT":56},{"BINGO_ID":9,"BINGO_BIT":273}],{{Cells}}}"""
        );
        Assert.Equal((true, 9), (card.IsGoingToShowBonusDialog, card.CurrentClearBingo));
        Assert.Equal([56, 273], card.BingoBonusList.Select(static line => line.BingoBit));

        void Tell(string reply) => card.BingoNetResultHandler(Read(reply), forceOpen: false);
    }

    [Fact]
    public void The_first_arrival_of_a_day_brings_missions_card_and_login_bonus()
    {
        using var game = TestGame.Start(player: "regular");
        game.GoHome();
        FreshStart.SetDate(FreshStart.UsualDate.AddDays(1));
        DBResult? index = null;
        NetManager.Inst.Home.GetUserData(result => index = result);
        FramesUntil(() => index is not null);
        HomeManager.Inst!.HeaderController.Refresh();

        var data = Common.Inst.Data;
        Assert.Contains(data.Mission.NormalMissionList, static mission =>
            mission.MissionType == MissionType.TYPE_DAILY && mission.TimeLeft > TimeSpan.Zero
        );
        Assert.Equal(5, data.UserBingoData.BingoList.Count(static cell => cell.Clear == 1));
        Assert.Equal(
            (true, 7),
            (data.UserLoginBonusData.isGoingToShowRegularLoginBonus, data.UserLoginBonusData.LoginBonusList.Count)
        );
    }
}
