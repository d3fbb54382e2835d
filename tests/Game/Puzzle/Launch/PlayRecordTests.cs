using Xunit;
using static Lumo.PuzzleSetupInfo;

namespace Game.Tests;

/// <summary>The parts of a play's records that the server's replies of today don't reach.</summary>
public sealed class PlayRecordTests : PlatformTest
{
    [Fact]
    public void A_gap_ends_the_numbered_characters_and_times_come_as_milliseconds()
    {
        var start = ReadStart(
            """
            "OTHER_CHARACTER1": {"ID": 1}, "OTHER_CHARACTER2": {"ID": 2}, "OTHER_CHARACTER4": {"ID": 4},
            "PUZZLE": {"UNION_SCORE_RATIO": 1500}, "BOMB_TIME": [{"CHAIN_COUNT": 1, "TIME_LEFT": 2500}]
            """
        );

        Assert.Equal([1, 2], start.Character.OtherList.Select(other => other.ID));
        Assert.Equal(
            (1.5f, 0f, 2.5f),
            (start.Puzzle.UnionScoreRatio, start.Puzzle.PomScoreRatio, start.BombTimeList[0].TimeLeft)
        );
    }

    [Theory]
    [InlineData(""" "EVENT_TYPE": 3 """, 0, -1, int.MaxValue, 1)]
    [InlineData(""" "EVENT_TYPE": 3, "EVENT_ITEM_CHARACTER": {} """, 1, 0, int.MaxValue, 1)]
    [InlineData(
        """ "EVENT_TYPE": 2, "EVENT_ITEM_CHARACTER": {}, "EVENT_ITEM_CHARACTER_RELOAD": 40, "EVENT_ITEM_CHARACTER_MAX": 8 """,
        1,
        40,
        8,
        1
    )]
    [InlineData(""" "EVENT_TYPE": 1, "EVENT_ITEM_CHARACTER": {} """, 0, -1, int.MaxValue, 1)]
    [InlineData(""" "EVENT_TYPE": 4, "EVENT_ITEM_CHARACTERS": [{}, {}], "EVENT_BOSS": {} """, 2, -1, int.MaxValue, 3)]
    public void An_events_pieces_depend_on_its_kind(string keys, int pieces, int reload, int most, int maxAtOnce)
    {
        var start = ReadStart($$""" "EVENT": { {{keys}} } """);

        var running = start.Event;
        Assert.Equal((pieces, reload), (start.Character.EventItemList.Count, running.EventCharacterReload));
        Assert.Equal(
            (most, maxAtOnce, null),
            (running.EventCharacterMax, running.EventCharacterDisplayMax, running.Boss)
        );
    }

    [Fact]
    public void A_play_against_the_boss_has_the_boss()
    {
        Common.Inst.PuzzleSetupInfo.PlayMode = PuzzlePlayMode.BOSS;

        var start = ReadStart(
            """ "EVENT": {"EVENT_TYPE": 4, "EVENT_BOSS": {"HP": 40, "ATTACK_INTERVAL_MIN": 2999}} """
        );

        Assert.Equal((40, 2), (start.Event.Boss!.HP, start.Event.Boss.MinAttackInterval));
    }

    [Theory]
    [InlineData(PuzzlePlayMode.NORMAL, true)]
    [InlineData(PuzzlePlayMode.TRIAL, true)]
    [InlineData(PuzzlePlayMode.MULTI, false)]
    [InlineData(PuzzlePlayMode.TUTORIAL, false)]
    [InlineData(PuzzlePlayMode.BOSS, false)]
    public void The_last_choice_of_boosts_counts_only_where_the_setup_has_shown_it(PuzzlePlayMode mode, bool counts)
    {
        (Common.Inst.PuzzleSetupInfo.PlayMode, Common.Inst.PuzzleSetupInfo.UseMinusPieceType) = (mode, true);

        Assert.Equal(counts, ReadStart(""" "PUZZLE": {} """).ItemBoost.UseMinusPieceType);
    }

    [Theory]
    [InlineData(4, 6, 0, 0, 5)]
    [InlineData(1, 3, 2, 3, 0)]
    [InlineData(5, 5, 0, 0, 0)]
    public void A_new_level_leaves_notices_of_what_it_opens(int before, int after, int items, int furniture, int boosts)
    {
        var hub = Common.Inst;
        hub.ShowSystemReleaseNoticeBoost = 5;

        ReadEnd($""" "USER_LV_BEFORE": {before}, "USER_LV_AFTER": {after} """);

        Assert.Equal(
            (items, furniture, boosts),
            (hub.ShowSystemReleaseNoticeEXItem, hub.ShowSystemReleaseNoticeFurniture, hub.ShowSystemReleaseNoticeBoost)
        );
    }

    [Theory]
    [InlineData(9, 0, 1)]
    [InlineData(9, 1, 0)]
    [InlineData(10, 0, 0)]
    public void A_cap_that_was_just_reached_and_can_be_raised_leaves_a_notice(int before, int isLastCap, int notice)
    {
        var end = ReadEnd(
            $$"""
            "CHARACTER2_BEFORE": {}, "CHARACTER3_BEFORE": {"LV": {{before}}, "MAX_LV": 10},
            "CHARACTER3_AFTER": {"LV": 10, "MAX_LV": 10, "IS_RELEASE_LV_MAX": {{isLastCap}}}
            """
        );

        Assert.Single(end.CharacterGrowthList);
        Assert.Equal(notice, Common.Inst.ShowLVMaxNotice);
    }

    [Fact]
    public void Scores_keep_their_64_bits_and_a_trial_shows_none_of_the_week()
    {
        Common.Inst.PuzzleSetupInfo.PlayMode = PuzzlePlayMode.TRIAL;

        var end = ReadEnd(""" "RANK_UP": {"SELF_SCORE": 123456789012}, "CLEAR_PANEL_NO_LIST": [0, "4"] """);

        Assert.Equal((123456789012, 123456789012), (end.UserGrowth.Score, end.RankUp!.SelfScore));
        Assert.Equal((0, 5000), (end.UserGrowth.WeeklyScore, Common.Inst.Data.UserRecordData.CurrentHighScore));
        Assert.Equal([0, 4], end.ClearMission.ClearPanelNoList);
    }

    [Fact]
    public void Each_kind_of_event_has_its_own_result()
    {
        var grow = ReadEvent(
            1,
            """ "PREVIOUS_POINT": 80, "CURRENT_POINT": 120, "CLEAR_POINT": 100, "ARY_FURNITURE_ID": [501, 502], "NEXT_MISSION": {"NEXT_REWARD_AMOUNT": 7} """
        ).EventGrowMission!;
        Assert.Equal((true, 1, 7), (grow.ClearMission, grow.StarPerLV, grow.NextRewardAmount));
        Assert.Equal([0, 501, 502, 0, 0, 0, 0, 0, 0], grow.AryFurnitureIDList);

        var map = ReadEvent(
            2,
            """ "REWARD": [{"AMOUNT": 700}], "REWARD_MAP_CLEAR_AMOUNT": 1, "NEXT_MAP_CLEAR_REWARD": {"REWARD_MAP_CLEAR_AMOUNT": 10} """
        ).EventMapMission!;
        Assert.Equal((700, 1, 10), (map.RewardList[0].Amount, map.RewardMapClearAmount, map.NextRewardMapClearAmount));

        var gauge = ReadEvent(
            3,
            """ "LV_UP": 2, "CURRENT_LV": 3, "EVENT_REWARD_NEXT": {"SKILL_EXP": 5} """
        ).EventGauge!;
        Assert.Equal((true, 3, 0, 5), (gauge.LVUp, gauge.CurrentLV, gauge.RewardSkillEXP, gauge.NextRewardSkillEXP));

        var result = ReadEvent(4, """ "IS_LV_UP": 2, "PREVIOUS_ITEMS": {"ITEM_AMOUNT2": 6, "NEED_POINT3": 4} """);
        var boss = result.EventBoss!;
        Assert.Equal(
            [0, 6, 0, 0, 0, 4, 0, 0, 0],
            (int[])[.. boss.PreviousItemAmounts, .. boss.PreviousNeedItemAmounts, .. boss.CurrentItemAmounts]
        );
        Assert.Equal((false, null), (boss.IsLVUp, result.EventGauge));
    }

    static PuzzleStartData ReadStart(string keys) =>
        new PuzzleStartData().SetData(
            Replies.Read($$"""{"USER": {}, "MAIN_CHARACTER": {}, "SUB_CHARACTER": {}, {{keys}}}""")
        );

    static PuzzleEndData ReadEnd(string keys) =>
        new PuzzleEndData().SetData(
            Replies.Read($$"""{"SCORE_RESULT": {"SCORE": "123456789012", "currentHighScore": "5000"}, {{keys}}}""")
        );

    static PuzzleEndData.EventMissionData ReadEvent(int kind, string keys) =>
        ReadEnd($$""" "EVENT_MISSION_RESULT": {"EVENT_TYPE": {{kind}}, {{keys}}} """).EventMission;
}
