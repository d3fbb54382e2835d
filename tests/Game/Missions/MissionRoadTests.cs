using Server.Features;
using Xunit;

namespace Game.Tests;

/// <summary>Missions as a player meets them, through the screens alone.</summary>
public sealed class MissionRoadTests
{
    const int MaxPlays = 8;

    readonly List<string> _celebrated = [];

    static DataAdapter Data => Common.Inst.Data;

    [Fact]
    public void A_sheet_is_started_played_and_celebrated_panel_by_panel_and_then_the_next_one_is_offered()
    {
        var sheet = TestGame.Tables.Missions.Sheets[0];
        var open = sheet.Panels.Index().Where(static panel => TakesFewPlays(panel.Item.Condition)).ToList();
        using var game = TestGame.Start();
        game.Prepare(
            new()
            {
                WasHomeToday = true,
                OwnsEverything = true,
                ClearedBingoCells = [.. Enumerable.Range(1, 9)],
                ClearedMissions = [.. sheet.Panels.Except(open.Select(panel => panel.Item)).Select(panel => panel.Id)],
            }
        );
        game.GoHome();
        game.ShowPanels();
        game.WaitFor("Sheet1/ButtonPanelRestart").Tap();
        game.WaitFor("ButtonYes").Tap();
        FramesUntil(static () => Data.Mission.CurrentSheetID == 1);
        game.WaitFor("ButtonCenter").Tap();

        (Common.Inst.PuzzleSetupInfo.UsePlusCoin, Common.Inst.PuzzleSetupInfo.UsePlusScore) = (true, true);
        for (var play = 0; !_celebrated.Exists(static view => view.StartsWith("sheet")); play++)
        {
            Assert.True(play < MaxPlays, "The sheet doesn't get cleared.");
            Play(game, seed: play);
        }

        var panels = _celebrated.Where(static view => view.StartsWith("panelmission")).Order();
        Assert.Equal(open.Select(static panel => $"panelmission {panel.Index + 1}"), panels);
        Assert.Equal($"sheet 1 ×{sheet.Reward.Amount}", _celebrated[^1]);
        Assert.Contains("normalmission 0", _celebrated);
        game.ShowPanels();
        game.WaitFor("Sheet2/ButtonPanelStart").Tap();
        game.WaitFor("ButtonNo").Tap();
        game.WaitFor("ButtonPreviousSheet").Tap();
        game.WaitFor("Sheet1/PanelClear");
        Assert.Null(TestGame.Find("Sheet1/ImageNo"));

        static bool TakesFewPlays(Condition condition) =>
            condition is Condition.UseItemTotal or Condition.UseSkillTotal or Condition.ScoreTotal;
    }

    [Fact]
    public void A_stroked_character_makes_a_wish_that_a_few_plays_fulfil()
    {
        using var room = new LivingRoom();
        var (game, leader) = (room.Game, LivingRoom.First);
        leader.Start(leader.OnSetIntimacyUp(upType: 1, isFriendRoom: false));
        FramesUntil(static () => Scenes.Get<CharacterMissionStartDialog>() is not null);
        TestGame.WaitForDialogs(0);
        game.WaitFor("ButtonLeft").Tap();
        game.WaitFor("TabCharacter").Tap();
        game.WaitForText("合計：0回");
        game.WaitFor("ButtonCenter").Tap();

        for (var play = 0; play < TestGame.Tables.Missions.Wishes.Max(static wish => wish.Goal); play++)
            Play(game, seed: play);

        Assert.Single(_celebrated, static view => view == "petwish 0");
    }

    /// <summary>From the room through a play and all that it has cleared, back into the room.</summary>
    void Play(TestGame game, int seed)
    {
        TestGame.WaitForDialogs(0);
        game.WaitFor("ButtonCenter").Tap();
        game.PlayRound(new ChainBuilder(Strength.Usual, seed));
        game.ReturnToRoom(NoteCelebration);
    }

    void NoteCelebration()
    {
        if (Scenes.Get<ResultMissionDialog>() is not { } dialog)
            return;
        _celebrated.Add(
            dialog.AllPanelClearRoot.Active
                ? $"sheet {dialog.TextPanelNo.Text} {dialog.PanelIncentive.Amount.Text}"
                : $"{dialog.ImageTitle.Sprite!.Name.Split('_')[^1]} {dialog.Object.Need<Label>("TextNo").Text}"
        );
    }
}
