namespace Lumo;

/// <summary>What receiving presents has changed. What the reply leaves out is none, or 0.</summary>
public sealed class PresentReceiveUpdateData : BaseData<PresentReceiveUpdateData>
{
    public int AP { get; set; }
    public string APTime { get; set; } = "";
    public int APRecoverRestTime { get; set; }
    public int APRecoverSecond { get; set; }
    public UserFirstCoinData? FirstCoin { get; set; }
    public UserSecondCoinData? SecondCoin { get; set; }
    public List<CharacterData>? CharacterDataList { get; set; }
    public List<UserItemData>? UserItemDataList { get; set; }
    public UserSweetsData? SweetsData { get; set; }
    public List<UserSweetsData>? SweetsDataList { get; set; }

    /// <summary>A character that is new to the player, and an owned one whose skill has grown instead.</summary>
    public int NewCharacterID { get; set; }
    public int AddEXPCharacterID { get; set; }

    /// <summary>Names what was given in place of the present; empty if the present itself was.</summary>
    public string ForcedChange { get; set; } = "";
    public UserFurnitureData? NewFurnitureData { get; set; }

    public override PresentReceiveUpdateData SetData(DBResult r)
    {
        AP = r.GetValue("AP", 0);
        APTime = r.GetValue("AP_TIME", "");
        APRecoverRestTime = r.GetValue("AP_RECOVER_REST_TIME", 0);
        APRecoverSecond = r.GetValue("AP_RECOVER_SECOND", 0);
        FirstCoin = r.GetRecord<UserFirstCoinData>("USER_FIRST_COIN");
        SecondCoin = r.GetRecord<UserSecondCoinData>("USER_SECOND_COIN");
        CharacterDataList = ListOrNone<CharacterData>("CHARACTER_LIST");
        UserItemDataList = ListOrNone<UserItemData>("ITEM_LIST");
        SweetsData = r.GetRecord<UserSweetsData>("SWEETS");
        SweetsDataList = ListOrNone<UserSweetsData>("SWEETS_LIST");
        NewCharacterID = r.GetValue("NEW_CHARACTER", 0);
        AddEXPCharacterID = r.GetValue("ADD_EXP_CHARACTER", 0);
        ForcedChange = r.GetValue("FORCED_CHANGE", "").Replace("\\n", "\n");
        NewFurnitureData = r.GetRecord<UserFurnitureData>("NEW_FURNITURE");
        return this;

        List<T>? ListOrNone<T>(string key)
            where T : BaseData<T>, new() => r.ContainsKey(key) ? r.GetRecords<T>(key) : null;
    }
}
