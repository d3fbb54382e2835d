using Server;
using Server.Commands;
using Xunit;
using static Lumo.AppDefine;

namespace Game.Tests;

public sealed class MissionDialogTests
{
    static MissionData Missions => Common.Inst.Data.Mission;
    static MissionDialog Dialog => Scenes.Get<MissionDialog>()!;

    [Fact]
    public void The_lessons_come_first_and_every_tab_reward_and_help_page_can_be_looked_at()
    {
        using var game = Open("regular");
        game.WaitForText("フィーバーの しかた");
        game.WaitFor("TabNormal").Tap();
        game.WaitForText("デイリー");
        Assert.Equal(Missions.NormalMissionList.Length, Dialog.NormalList.Children.Count);
        var timeLeft = Dialog.NormalList.Children[0].Need<Label>("TextTimeLeft");
        Assert.StartsWith("11:59:", timeLeft.Text);

        LookAtReward(game, row: 0, $"× {TestGame.Tables.Missions.Daily[0].Single().Reward.Amount}");
        LookAtReward(game, Array.FindIndex(Missions.NormalMissionList, IsForTicket), "チケット");

        game.WaitFor("TabCharacter").Tap();
        game.WaitForText("今はおねがいがないよ");
        game.WaitFor("ButtonLeftArrow").Tap();
        game.WaitFor("TabPanel").Tap();
        game.WaitFor("Sheet1/PanelClearBingo");
        Assert.Null(TestGame.Find("ButtonPanelStart"));

        game.WaitFor("ButtonRight").Tap();
        for (var page = 1; page < 4; page++)
            game.WaitFor("ButtonNext").Tap();
        game.WaitForText("4/4");
        game.WaitFor("ButtonCenter").Tap();
        game.WaitFor("ButtonCenter").Tap();
        game.AssertInRoom();

        static bool IsForTicket(MissionData.NormalMission mission) =>
            mission.IncentiveList[0].ObjectType == ResourceManager.ObjectType.Item;
    }

    [Fact]
    public void A_daily_mission_runs_out_at_midnight_while_the_list_is_open()
    {
        using var game = Open("regular", new DateTime(2027, 1, 6, 23, 59, 20));
        game.WaitFor("TabNormal").Tap();
        var row = Dialog.NormalList.Children[0].Need<MissionInfo>();
        Assert.False(row.IsGrayColor);
        TestGame.Pass(41);
        Assert.Equal((true, "0:00:00"), (row.IsGrayColor, row.Object.Need<Label>("TextTimeLeft").Text));
    }

    [Fact]
    public void A_pressed_panel_tells_its_mission_until_it_is_pressed_again_or_the_sheet_is_turned()
    {
        using var game = OpenPanels();
        game.WaitFor("Sheet1/Panel1").Tap();
        game.WaitForText(
            TestGame.Tables.Missions.DetailOf(TestGame.Tables.Missions.Sheets[0].Panels[0]).Replace("<br>", "\n")
        );
        game.WaitFor("Sheet1/Panel3").Tap();
        Assert.Equal(("3", 1), (game.Find<Label>("PanelInfo/TextNo").Text, Picked()));
        game.WaitFor("Sheet1/Panel3").Tap();
        Assert.Equal((false, 0), (Dialog.PanelInfo.Object.Active, Picked()));
        game.WaitFor("Sheet1/Panel9").Tap();
        game.WaitFor("ButtonNextSheet").Tap();
        Assert.Equal((false, 0), (Dialog.PanelInfo.Object.Active, Picked()));

        static int Picked() => Dialog.Object.GetAll<MissionPanel>().Count(static panel => panel.Cursor.Active);
    }

    [Fact]
    public void A_sheet_runs_only_after_a_yes_that_the_server_has_taken_and_then_the_event_rests()
    {
        using var game = OpenPanels();
        Missions.IsInEvent = true;
        game.WaitFor("ButtonNextSheet").Tap();
        game.WaitFor("Sheet2/ButtonPanelStart").Tap();
        game.WaitForText("開始すると他のパネルや");
        game.WaitFor("ButtonNo").Tap();

        game.Server!.Trouble = new Trouble
        {
            Command = "Mission/startPanelMission",
            Refusal = new CommandFailure(Server.Commands.ResultCode.BadValue, "こわれています"),
        };
        game.WaitFor("Sheet2/ButtonPanelStart").Tap();
        game.WaitFor("ButtonYes").Tap();
        game.WaitFor("PanelDialog/ButtonClose").Tap();
        Assert.Equal((0, 0), (Missions.CurrentSheetID, game.Stored.Missions.Sheet));

        game.Server.Trouble = null;
        game.WaitFor("Sheet2/ButtonPanelStart").Tap();
        game.WaitFor("ButtonYes").Tap();
        FramesUntil(static () => TestGame.Find("Sheet2/PanelStart") is null);
        game.WaitFor("ButtonCenter").Tap();
        game.ShowPanels();
        Assert.Equal((2, 1), (game.Stored.Missions.Sheet, Dialog.Sheets.CurrentPage));
        Assert.Null(TestGame.Find("Sheet2/PanelStart"));
    }

    [Fact]
    public void A_lesson_leads_to_the_board_without_a_heart()
    {
        using var game = Open("regular");
        var hearts = game.Stored.Hearts.Count;
        Tap(game, Dialog.TutorialList.Children[1], "ButtonPlay");
        FramesUntil(static () => Scenes.Get<PuzzleManager>() is { IsOpened: true });
        Assert.Equal(PuzzleSetupInfo.PuzzlePlayMode.TUTORIAL, Common.Inst.PuzzleSetupInfo.PlayMode);
        Assert.Equal(hearts, game.Stored.Hearts.Count);
    }

    [Fact]
    public void A_cleared_lesson_is_celebrated_on_the_way_home_and_then_stamped_in_the_list()
    {
        using var game = ComeHomeFrom(2);
        game.WaitForText("ボムの じかん");
        Assert.Null(TestGame.Find("ButtonPlay"));
        game.WaitFor("ButtonCenter").Tap();
        game.WaitFor("TabTutorial");
        Assert.Equal([1], Dialog.TutorialList.Children.Index().Where(IsStamped).Select(static row => row.Index));
        game.WaitFor("ButtonCenter").Tap();

        static bool IsStamped((int, SceneObject Row) entry) => entry.Row.Need("ImageClear").Active;
    }

    [Fact]
    public void The_list_goes_on_with_the_next_lesson()
    {
        using var game = ComeHomeFrom(1, 2, 3, 4, 5, 6);
        game.WaitFor("ButtonCenter").Tap();
        game.WaitFor("TabTutorial");
        Tap(game, Dialog.TutorialList.Children[6], "ButtonPlay");
        game.WaitForScene(SceneName.Puzzle);
    }

    [Fact]
    public void After_the_last_lesson_the_list_opens_at_the_panels()
    {
        using var game = ComeHomeFrom([.. TestGame.Tables.Missions.Tutorial.Select(static lesson => lesson.Id)]);
        game.WaitFor("ButtonCenter").Tap();
        game.WaitFor("TabPanel/On");
        Assert.Equal((int)MissionDialog.TabIndex.TAB_PANEL, Dialog.Tab.CurrentTabIndex);
    }

    static TestGame Open(string player, DateTime? date = null)
    {
        var game = TestGame.Start(player, date);
        game.GoHome();
        game.WaitFor("ButtonLeft").Tap();
        game.WaitFor("TabTutorial");
        return game;
    }

    /// <summary>Arrives at home as from the last of these lessons.</summary>
    static TestGame ComeHomeFrom(params int[] lessons)
    {
        var game = TestGame.Start(player: "regular");
        game.GoHome();
        MissionData? cleared = null;
        foreach (var lesson in lessons)
        {
            cleared = null;
            NetManager.Inst.Mission.ClearTutorialMission(lesson, result =>
                cleared = new MissionData().SetData(result!)
            );
            FramesUntil(() => cleared is not null);
        }
        Dictionary<string, object?> arrival = new()
        {
            ["mode"] = DisplayMode.TUTORIAL,
            ["clearMission"] = cleared,
            ["openMissionDialog"] = true,
        };
        HomeManager.Inst!.NextScene(SceneName.Home, arrival, fadeTime: 0, isStopBGM: false);
        return game;
    }

    static TestGame OpenPanels()
    {
        var game = TestGame.Start(player: "veteran");
        game.GoHome();
        game.ShowPanels();
        return game;
    }

    static void LookAtReward(TestGame game, int row, string text)
    {
        var view = game.Find<ScrollView>("NormalMissions/View");
        view.NormalizedPosition = new(0, 1 - row / (Missions.NormalMissionList.Length - 1f));
        Tap(game, Dialog.NormalList.Children[row], "IncentiveImage");
        game.WaitForText(text);
        game.WaitFor("ButtonOk").Tap();
        TestGame.WaitForDialogs(1);
    }

    /// <summary>The rows of a list all have the same name.</summary>
    static void Tap(TestGame game, SceneObject row, string button)
    {
        row.Name = $"Row{row.SiblingIndex}";
        game.WaitFor($"{row.Name}/{button}").Tap();
    }
}
