namespace Lumo;

/// <summary>The event in which three kinds of key open the way to a boss, stage by stage.</summary>
public sealed class EventDataBoss : EventDataByType
{
    const int KeyKinds = 3;

    /// <summary>Why the boss's page is open.</summary>
    public enum EventMode
    {
        EventPage = 0,
        AfterItemGet = 1,
        AfterBossFailure = 2,
        AfterBossSuccess = 3,
        AfterLastBossSuccess = 4,
        AfterExtraBossSuccess = 5,
    }

    /// <summary>The stage.</summary>
    public int LV { get; set; }
    public int MaxLV { get; set; }

    /// <summary>The keys that the player has, and those that the lock wants.</summary>
    public int[] ItemAmounts { get; } = new int[KeyKinds];
    public int[] NeedItemAmounts { get; } = new int[KeyKinds];

    /// <summary>The power stones that the player can send, and those that friends have sent.</summary>
    public int SendItemAmount { get; set; }
    public int ReceivedItemAmount { get; set; }
    public EventDataBossStatus BossStatus { get; } = new();

    /// <summary>The last play has beaten the stage; known only after a play.</summary>
    public bool IsLVUp { get; set; }
    public EventMode Mode { get; set; }
    public bool IsAlreadyCompleted { get; set; }

    public bool IsAfterBossBattle => Mode >= EventMode.AfterBossFailure;
    public bool IsAfterSuccessBossBattle => Mode >= EventMode.AfterBossSuccess;
    public bool SatisfyNeedItemAmounts =>
        ItemAmounts.Zip(NeedItemAmounts).All(static keys => keys.First >= keys.Second);

    /// <summary>For the record from before a play.</summary>
    public void SetModeAfterPuzzle() =>
        Mode =
            Common.Inst.PuzzleSetupInfo.PlayMode != PuzzleSetupInfo.PuzzlePlayMode.BOSS ? EventMode.AfterItemGet
            : !IsLVUp ? EventMode.AfterBossFailure
            : LV == MaxLV ? EventMode.AfterExtraBossSuccess
            : LV + 1 == MaxLV ? EventMode.AfterLastBossSuccess
            : EventMode.AfterBossSuccess;

    /// <summary>The keys that a play has brought, asked of the record from before it.</summary>
    public int[] CalculateGetItemAmount(int[] currentItemAmounts) =>
        [.. currentItemAmounts.Zip(ItemAmounts, static (now, before) => now - before)];

    /// <summary>How the player stood before a play. Beating the last stage counts as a level too.</summary>
    public void SetPreviousData(PuzzleEndData end)
    {
        var play = end.EventMission.EventBoss ?? new();
        (LV, MaxLV, SendItemAmount) = (play.PreviousLV, play.LVMax, play.PreviousSendItemAmount);
        play.PreviousItemAmounts.CopyTo(ItemAmounts);
        play.PreviousNeedItemAmounts.CopyTo(NeedItemAmounts);
        SetReward(play.RewardObjectType, play.RewardObjectID, play.RewardAmount);
        BossStatus.Initialize(play.PreviousHP, play.PreviousHPMax, play.CharacterID);
        IsLVUp = play.IsLVUp || play.IsAllClear;
    }

    /// <summary>How the player stands after it.</summary>
    public void SetCurrentData(PuzzleEndData end)
    {
        var play = end.EventMission.EventBoss ?? new();
        (LV, MaxLV, SendItemAmount) = (play.CurrentLV, play.LVMax, play.CurrentSendItemAmount);
        play.CurrentItemAmounts.CopyTo(ItemAmounts);
        play.CurrentNeedItemAmounts.CopyTo(NeedItemAmounts);
        SetReward(play.NextRewardObjectType, play.NextRewardObjectID, play.NextRewardAmount);
        BossStatus.Initialize(play.CurrentHP, play.CurrentHPMax, play.CharacterID);
        (IsLVUp, IsAlreadyCompleted) = (play.IsLVUp, play.IsAllClear);
    }

    public override EventDataByType SetData(DBResult r)
    {
        (MaxLV, ReceivedItemAmount) = (r.GetValue("LV_MAX", 0), r.GetValue("SENT_ITEM_AMOUNT", 0));
        IsAlreadyCompleted = r.GetValue("IS_ALREADY_COMPLETED", 0) == 1;
        if (r.GetNestResult("USER_BELONGINGS") is { } owned)
        {
            ReadKeys(owned, "ITEM_AMOUNT", ItemAmounts);
            SendItemAmount = owned.GetValue("SEND_ITEM_AMOUNT", 0);
        }
        if (r.GetNestResult("NEED_POINTS") is { } needed)
            ReadKeys(needed, "NEED_POINT", NeedItemAmounts);
        if (r.GetNestResult("BOSS_STATUS") is { } boss)
            BossStatus.SetData(boss);
        return base.SetData(r);
    }

    protected override void ReadStanding(DBResult standing, DBResult result) => LV = result.GetValue("LV", 0);

    static void ReadKeys(DBResult r, string stem, int[] amounts)
    {
        for (var kind = 0; kind < amounts.Length; kind++)
            amounts[kind] = r.GetValue($"{stem}{kind + 1}", 0);
    }
}
