using static Lumo.UserInfoKpiData;

namespace Lumo;

/// <summary>The commands about the player's characters. Each brings the owned records up to date by itself.</summary>
public sealed class CharacterControllerAccessor() : ControllerAccessor("Character")
{
    readonly ItemKpiData _itemData = new();
    readonly UserInfoKpiData _userInfoData = new();

    /// <summary>Chooses leader and companion. Their models are the caller's to change.</summary>
    public int SetUserCharacterID(int leaderID, int companionID, Action<DBResult?>? callback = null) =>
        Send(
            "change",
            new() { ["CHARACTER_ID1"] = leaderID, ["CHARACTER_ID2"] = companionID },
            take: null,
            (result => TakePair(leaderID, companionID, result)) + callback
        );

    /// <summary>Makes a character a favourite, which is seen in the room, or ends that.</summary>
    public int SetUserCharacterAppearHome(int characterID, bool appearHome, Action<DBResult?>? callback = null)
    {
        var flag = appearHome ? 1 : 0;
        return Send(
            "setAppearHome",
            new() { ["CHARACTER_ID"] = characterID, ["APPEAR_HOME"] = flag },
            take: null,
            (_ => Data.GetCharacterData(characterID)?.AppearHome = flag) + callback
        );
    }

    /// <summary>Takes the mark "new" off a character, without waiting for the server's consent.</summary>
    public int UpdateUserCharacterIsNew(int characterID, Action<DBResult?>? callback = null)
    {
        Data.GetCharacterData(characterID)?.IsNew = 0;
        return Send("updateIsNew", new() { ["CHARACTER_ID"] = characterID }, take: null, callback);
    }

    /// <summary>Pays coins for the next level cap.</summary>
    public int ReleaseMaxLV(int characterID, Action<DBResult?>? callback = null) =>
        Send("releaseMaxLV", new() { ["CHARACTER_ID"] = characterID }, TakeRelease, callback);

    /// <summary>Asks what skill tickets would do; nothing is spent.</summary>
    /// <param name="callback">Finds "CHARACTER_DATA", "TICKET_AMOUNT" and "TICKET_EXP".</param>
    public int SkillUp(int characterID, Action<DBResult?>? callback = null) =>
        Send("skillUp", new() { ["CHARACTER_ID"] = characterID }, take: null, callback);

    /// <summary>Spends skill tickets.</summary>
    public int SkillUpResult(int characterID, int useTicketAmount, Action<DBResult?>? callback = null) =>
        Send(
            "skillUpResult",
            new() { ["CHARACTER_ID"] = characterID, ["USE_TICKET_AMOUNT"] = useTicketAmount },
            result => TakeSkillUp(characterID, useTicketAmount, result),
            callback
        );

    static void TakePair(int leaderID, int companionID, DBResult? result)
    {
        Data.MainCharacter = Data.GetCharacterData(leaderID);
        Data.SubCharacter = Data.GetCharacterData(companionID);
        // The server names a step only when the choice completes one of the tutorial's.
        if (result is null || !result.ContainsKey("TUTORIAL_STEP"))
            return;
        Data.User.TutorialStep = result.GetValue("TUTORIAL_STEP", 0);
        Data.UserBingoData.BingoNetResultHandler(result, forceOpen: false);
    }

    void TakeRelease(DBResult result)
    {
        var character = Refill(result.GetNestResult("CHARACTER_DATA")!);
        Data.UserBingoData.BingoNetResultHandler(result, forceOpen: false);
        var detail = $"{character.NameRoma} / {character.LV}";
        Data.TakeCoins(result, MoneyKpiData.L_MRSN_CODE.U_EVOLUTION_CHARACTER, detail);
        _itemData.SetDataForEvolution(character, character.LV, amount: 1);
        _itemData.Send();
        _userInfoData.AddCharacterData(character, L_STAT_CODE.OWN);
        _userInfoData.Send();
    }

    /// <summary>The owned record stays the same object, which the cache may also hold as leader or companion.</summary>
    static CharacterData Refill(DBResult described)
    {
        var character = Data.GetCharacterData(described.GetValue("ID", 0)) ?? new CharacterData();
        Data.CharacterDataList.Remove(character);
        Data.CharacterDataList.Add(character.SetData(described));
        return character;
    }

    void TakeSkillUp(int characterID, int tickets, DBResult result)
    {
        NoteSpentTickets(tickets);
        if (Data.GetCharacterData(characterID) is { } character)
        {
            var levelBefore = character.SkillLV;
            character.SetSkillGrowth(result);
            _userInfoData.TellOfGrownSkill(character, levelBefore);
        }
        _userInfoData.Send();
    }

    void NoteSpentTickets(int tickets)
    {
        if (Data.GetUserItemData(AppDefine.TICKET_ID_SKILL) is { } stock)
            stock.Amount = Math.Max(stock.Amount - tickets, 0);
        _userInfoData.TellOfChange(
            ResourceManager.ObjectType.Item,
            AppDefine.TICKET_ID_SKILL,
            "SkillTicket",
            -tickets,
            ItemKpiData.L_RSN_CODE.REINFORCE_MATARIAL
        );
    }
}

public static partial class Accessors
{
    extension(NetManager net)
    {
        public CharacterControllerAccessor Character => net.GetAccessor<CharacterControllerAccessor>();
    }
}
