using Server.Features;

namespace Game.Tests;

/// <summary>What a player does in the week of the boss.</summary>
static class BossPlays
{
    /// <summary>Enough for any gate.</summary>
    public const int Keys = 20;

    /// <summary>A player before a stage's gate.</summary>
    public static EventWeek AtStage(int level, int hp, int keys = Keys, int stones = 0, int received = 0) =>
        new(
            EventKind.Boss,
            new()
            {
                Level = level,
                BossHp = hp,
                Keys = [keys, keys, keys],
                ToSend = stones,
                FromFriends = received,
            }
        );

    public static bool HasKeysForGate(this EventStanding standing) =>
        standing.Keys.Min() >= TestGame.Tables.Boss.StageOf(standing).Keys;

    /// <summary>From the room into the fight, until the boss is ready to be hit.</summary>
    public static void EnterFight(this EventWeek week)
    {
        week.OpenPage();
        week.PassGate();
    }

    /// <summary>From the open page into the fight.</summary>
    public static void PassGate(this EventWeek week)
    {
        week.Game.WaitFor("Lock/lock").Tap();
        week.Game.WaitFor("Window/ButtonYes").Tap();
        FramesUntil(static () => Scenes.Get<PuzzleEventBossController>() is { IsActive: true });
    }

    /// <summary>From the end of a fight to the page that shows its outcome, with the reward's dialog closed.</summary>
    /// <returns>Whether the boss was beaten.</returns>
    public static bool WatchOutcome(this EventWeek week)
    {
        var boss = TestPlay.Board.Event.Boss!.Status;
        week.Game.WaitForPageAfterFight();
        if (boss.HP > 0)
        {
            week.Game.WaitFor("Lock/lock");
            return false;
        }
        week.Game.WaitFor("BoxRoot");
        week.Game.CloseDialog<EventBossGetRewardDialog>();
        return true;
    }

    public static void WaitForPageAfterFight(this TestGame game) =>
        FramesUntil(static () => Scenes.Get<EventBossDialog>() is not null);

    /// <summary>Closing the page after a fight loads home anew.</summary>
    public static void ReturnToRoom(this EventWeek week)
    {
        var home = HomeManager.Inst!;
        week.Game.WaitFor("ButtonCenter").Tap();
        FramesUntil(() => !home.Exists());
        week.Game.WaitForRoom();
        week.Game.AssertInRoom();
    }
}
