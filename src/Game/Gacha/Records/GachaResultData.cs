using static Lumo.ItemKpiData;
using static Lumo.MoneyKpiData;

namespace Lumo;

/// <summary>
/// What a draw has brought. Reading a reply also takes its characters and balances into the player's state, and reports
/// them. Whoever only wants to show a character in the result dialog sets the lists instead.
/// </summary>
public sealed class GachaResultData : BaseData<GachaResultData>
{
    readonly UserInfoKpiData _userInfoData = new();

    /// <summary>The balances after the draw; none if the reply doesn't tell.</summary>
    public UserFirstCoinData? FirstCoin { get; private set; }
    public UserSecondCoinData? SecondCoin { get; private set; }

    /// <summary>How many of the box's tickets are left.</summary>
    public int TicketAmount { get; private set; }

    /// <summary>The player's own records of those who were drawn. The first is the one that is shown.</summary>
    public List<CharacterData> LotCharacterList { get; set; } = [];
    public List<int> NewCharacterIDList { get; set; } = [];
    public List<int> SkillUpCharacterIDList { get; set; } = [];
    public List<int> RarityList { get; set; } = [];

    /// <summary>How many of each character are left in the box, also those that have run out.</summary>
    public Dictionary<int, int> QuantityDict { get; set; } = [];

    /// <summary>The box's name for the analytics; set it before a reply is read.</summary>
    public string gachaNameRoma { get; init; } = "";

    static DataAdapter Data => Common.Inst.Data;

    public override GachaResultData SetData(DBResult r)
    {
        foreach (var row in r.GetRows("LOT_CHARACTER_LIST"))
            TakeCharacter(row);
        foreach (var row in r.GetRows("QUANTITY_LIST"))
            QuantityDict[row.GetValue("CHARACTER_ID", 0)] = row.GetValue("QUANTITY", 0);
        TakeBalances(r);
        TicketAmount = r.GetValue("TICKET_AMOUNT", 0);
        _userInfoData.Send();
        return this;
    }

    void TakeCharacter(DBResult row)
    {
        var skillLevelBefore = Data.GetCharacterData(row.GetValue("ID", 0))?.SkillLV ?? 1;
        var character = Data.TakeCharacter(row);
        LotCharacterList.Add(character);
        RarityList.Add(row.GetValue("RARITY", 0));
        if (row.GetValue("IS_NEW", 0) == 1)
        {
            NewCharacterIDList.Add(character.ID);
            _userInfoData.TellOfNewCharacter(character, L_RSN_CODE.GACHA, gachaNameRoma);
        }
        if (row.GetValue("IS_SKILL_UP", 0) == 1)
        {
            SkillUpCharacterIDList.Add(character.ID);
            _userInfoData.TellOfGrownSkill(character, skillLevelBefore);
        }
    }

    void TakeBalances(DBResult r)
    {
        var prize = LotCharacterList.FirstOrDefault()?.NameRoma ?? "";
        FirstCoin = r.GetRecord<UserFirstCoinData>("USER_FIRST_COIN");
        SecondCoin = r.GetRecord<UserSecondCoinData>("USER_SECOND_COIN");
        if (FirstCoin?.Total != Data.UserFirstCoin.Total)
            Data.TakeOpals(FirstCoin, L_MRSN_CODE.U_USE_GACHA, prize);
        if (SecondCoin?.Total != Data.UserSecondCoin.Total)
            Data.TakeCoins(SecondCoin, L_MRSN_CODE.U_USE_GACHA, prize);
    }
}
