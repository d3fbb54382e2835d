using Xunit;
using static Game.Tests.Replies;
using static Lumo.EventDataBoss;

namespace Game.Tests;

public sealed class EventRecordTests
{
    [Fact]
    public void The_guests_room_fills_eight_slots_from_the_first()
    {
        var grow = (EventDataGrow)
            new EventData()
                .SetData(
                    Read(
                        """
                        {"SCHEDULE":{"EVENT_ID":1},"DATA_EVENT":{"EVENT_TYPE":1,"MAX_STAR":25,"STAR_PER_LV":5},
                         "USER_EVENT":{"STAR":12,"IS_STOP":2},"ARY_FURNITURE_ID":[1,2,"3",4,5,6,7,8,9,10]}
                        """
                    )
                )
                .DataByType!;

        Assert.Equal([0, 1, 2, 3, 4, 5, 6, 7, 8], grow.AryFurnitureIDList);
        Assert.Equal((3, 6, true, false), (grow.LV, grow.MaxLV, grow.IsStop, grow.IsAlreadyCompleted));
    }

    [Theory]
    [InlineData("""{"SCHEDULE":{"EVENT_ID":0},"DATA_EVENT":{"EVENT_TYPE":1}}""")]
    [InlineData("""{"SCHEDULE":{"EVENT_ID":1},"DATA_EVENT":{"EVENT_TYPE":9}}""")]
    [InlineData("{}")]
    public void No_event_or_an_unknown_kind_has_no_standing(string result) =>
        Assert.Null(new EventData().SetData(Read(result)).DataByType);

    [Fact]
    public void A_cleared_map_leads_to_the_next_and_its_reward()
    {
        var end = new PuzzleEndData();
        end.EventMission.EventMapMission = new()
        {
            MissionNum = 10,
            PreviousMissionID = 5,
            CurrentMissionID = 6,
            PreviousMapID = 1,
            MapClear = true,
            RewardMapClearAmount = 1,
            NextRewardMapClearAmount = 2,
        };
        var (before, after) = (new EventDataMap(), new EventDataMap());
        before.SetPreviousData(end);
        after.SetCurrentData(end);

        Assert.Equal(
            (true, true, false),
            (before.IsClearMission(after), before.IsMovingToNextMap(after), before.IsCompletedRightNow(after))
        );
        Assert.Equal((1, 2), (before.RewardMapClearAmount, after.RewardMapClearAmount));
    }

    [Fact]
    public void The_boss_page_knows_which_stage_was_beaten()
    {
        using var game = TestGame.Start();
        Assert.Equal(EventMode.AfterItemGet, ModeAfter(new() { PreviousLV = 2, IsLVUp = true }));
        Common.Inst.PuzzleSetupInfo.PlayMode = PuzzleSetupInfo.PuzzlePlayMode.BOSS;
        Assert.Equal(EventMode.AfterBossFailure, ModeAfter(new() { PreviousLV = 2 }));
        Assert.Equal(EventMode.AfterBossSuccess, ModeAfter(new() { PreviousLV = 2, IsLVUp = true }));
        Assert.Equal(EventMode.AfterLastBossSuccess, ModeAfter(new() { PreviousLV = 4, IsLVUp = true }));
        Assert.Equal(EventMode.AfterExtraBossSuccess, ModeAfter(new() { PreviousLV = 5, IsAllClear = true }));

        static EventMode ModeAfter(PuzzleEndData.EventBossData play)
        {
            play.LVMax = 5;
            var boss = new EventDataBoss();
            boss.SetPreviousData(new PuzzleEndData { EventMission = { EventBoss = play } });
            boss.SetModeAfterPuzzle();
            return boss.Mode;
        }
    }
}
