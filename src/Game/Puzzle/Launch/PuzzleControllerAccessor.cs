using static Lumo.MoneyKpiData;

namespace Lumo;

/// <summary>The commands that begin, prolong and end a play.</summary>
public sealed class PuzzleControllerAccessor() : ControllerAccessor("Puzzle")
{
    readonly ItemKpiData _itemData = new();
    readonly UserInfoKpiData _userInfoData = new();

    static PuzzleSetupInfo Setup => Common.Inst.PuzzleSetupInfo;
    static IEnumerable<Boost> BoostsInForce => Boost.All.Where(static boost => boost.IsInForce);

    /// <summary>Pays for the play that the setup describes. The callback gets its start record.</summary>
    public int Start(Action<DBResult?>? callback = null)
    {
        PostTable post = new()
        {
            ["PLAY_MODE"] = (int)Setup.PlayMode,
            ["FRIEND_ID"] = Data.VisitorID,
            ["FRIEND_CHARACTER_ID"] = Data.VisitorCharacterID,
        };
        AddBoosts(post, PuzzleStartData.StartBoostBox.Of(Setup).Flags);
        return Send("start", post, TakePaidBoosts, callback);
    }

    /// <summary>Reports a play for one. The callback gets its end record.</summary>
    public int End(PuzzleReport report, Action<DBResult?>? callback = null)
    {
        PostTable post = new()
        {
            // The start's, whatever is answered before the report leaves.
            ["CL_TOKEN"] = Data.CommitLockToken,
            ["PLAY_MODE"] = (int)Setup.PlayMode,
            ["SCORE"] = report.Score,
            ["COIN"] = report.Coin,
            ["USER_EXP"] = report.UserEXP,
            ["BOMB_COUNT"] = report.BombCount,
            ["FEVER_COUNT"] = report.FeverCount,
            ["USE_SKILL_COUNT"] = report.UseSkillCount,
            ["MAX_UNION_ONCE"] = report.MaxOnceUnionCount,
            ["MAX_CHAIN"] = report.MaxChainCount,
            ["MAX_COMBO"] = report.MaxComboCount,
            ["EVENT_BOSS_DAMAGE"] = report.EventBossDamage,
        };
        AddBoosts(post, report.ItemBoost.Flags);
        AddKinds(post, "CHARACTER_ID", report, static kind => kind.ID);
        AddKinds(post, "EXP", report, static kind => kind.EXP);
        AddBoardCounts(post, report);
        if (report.EventPieces is { } pieces)
        {
            post["EVENT_PIECE_ID_CSV"] = string.Join(',', pieces.Select(static piece => piece.ID));
            post["EVENT_PIECE_COUNT_CSV"] = string.Join(',', pieces.Select(static piece => piece.Count));
        }
        return Send("end", post, take: null, callback);
    }

    /// <summary>Pays opals for more time.</summary>
    public int ExtendTime(Action<DBResult?>? callback = null) => Send("extendTime", [], TakePaidExtension, callback);

    /// <summary>Reports a versus play. Of the report only unions, sparks, explosions, chains and combos count.</summary>
    public int EndBattle(PuzzleReport report, bool isWin, int sendShieldCount, Action<DBResult?>? callback = null)
    {
        PostTable post = new() { ["IS_WIN"] = isWin ? 1 : 0, ["SEND_SHIELD_COUNT"] = sendShieldCount };
        AddBoardCounts(post, report);
        return Send("endBattle", post, take: null, callback);
    }

    static void AddBoosts(PostTable post, bool[] flags)
    {
        for (var index = 0; index < flags.Length; index++)
            post[$"BOOST{index + 1}"] = flags[index] ? 1 : 0;
    }

    static void AddBoardCounts(PostTable post, PuzzleReport report)
    {
        AddKinds(post, "CHARACTER_UNION", report, static kind => kind.Unions);
        AddKinds(post, "CHARACTER_SPARK", report, static kind => kind.Sparks);
        post["BOMB_EXPLODE_COUNT"] = report.BombExplodeCount;
        post["CHAIN_COUNT"] = report.ChainCount;
        post["COMBO_COUNT"] = report.ComboCount;
    }

    /// <summary>One numbered key for each slot; 0 where the board had fewer kinds.</summary>
    static void AddKinds(PostTable post, string key, PuzzleReport report, Func<PuzzleReport.Kind, int> value)
    {
        for (var slot = 0; slot < PuzzleEndData.CharacterSlots; slot++)
            post[$"{key}{slot + 1}"] = value(report.Kinds.ElementAtOrDefault(slot));
    }

    /// <summary>The items are replaced last: the analytics tell tickets from purchases by what the player had.</summary>
    void TakePaidBoosts(DBResult result)
    {
        if (Data.TakeCoins(result, L_MRSN_CODE.U_BUY_ITEM, GetBoostItemNamesToBuy()))
            _userInfoData.Send();
        SendItemDataForBoostItemIfNeeded();
        Data.UserItemDataList = result.GetRecords<UserItemData>("ITEM_LIST");
    }

    static string GetBoostItemNamesToBuy() =>
        string.Join(", ", BoostsInForce.Where(static boost => boost.Tickets == 0).Select(static boost => boost.Name));

    void SendItemDataForBoostItemIfNeeded()
    {
        foreach (var boost in BoostsInForce)
        {
            if (boost.Tickets > 0)
            {
                _itemData.SetDataForBoostTicketChange(boost.ItemID, boost.TicketName);
                _userInfoData.AddBoostTicketData(boost.ItemID);
            }
            else
            {
                _itemData.SetDataForBuyingBoostItem(boost.ItemID, boost.Name);
                _itemData.Send();
                _itemData.SetDataForUsingBoostItem(boost.ItemID, boost.Name);
            }
            _itemData.Send();
        }
        if (_userInfoData.L_ITEM.Count > 0)
            _userInfoData.Send();
    }

    void TakePaidExtension(DBResult result)
    {
        Data.TakeOpals(result, L_MRSN_CODE.U_BUY_ITEM, "TimeExtension");
        _userInfoData.Send();
    }
}

public static partial class Accessors
{
    extension(NetManager net)
    {
        public PuzzleControllerAccessor Puzzle => net.GetAccessor<PuzzleControllerAccessor>();
    }
}
