namespace Lumo;

/// <summary>The player's profile, with the characters and items that have changed since the last one.</summary>
public sealed partial class UserInfoKpiData() : KpiDataBase(KpiEventName.USERINFO)
{
    static int _currentTutorialCode;

    /// <summary>The key of the player's account on the platform.</summary>
    public string L_MID { get; private set; } = "";

    /// <summary>Opals, then coins: what was paid for, and what was given.</summary>
    public int L_PCASH { get; private set; }
    public int L_FCASH { get; private set; }
    public int L_PGOLD { get; private set; }
    public int L_FGOLD { get; private set; }
    public int L_FPNT { get; private set; }

    /// <summary>Hearts.</summary>
    public int L_APNT { get; private set; }
    public int L_FRN { get; private set; }
    public string L_TUTORIAL { get; private set; } = "";
    public List<L_CHARData> L_CHAR { get; } = [];
    public List<L_ITEMData> L_ITEM { get; } = [];

    static string TutorialCode =>
        Data.User.IsPastIntro ? "33"
        : _currentTutorialCode < 1 ? "N"
        : ToText(_currentTutorialCode - (int)SequentialValue.TUTORIAL_S);

    /// <summary>Notes how far the tutorial has come, for all profiles of this run.</summary>
    /// <param name="tutorialNo">One of the tutorial's <see cref="SequentialValue"/>s.</param>
    public void SetTutorialCode(int tutorialNo) => _currentTutorialCode = tutorialNo;

    public void AddCharacterData(CharacterData data, L_STAT_CODE statusCode)
    {
        if (data.ID != 0 && data.LV != 0 && data.SkillLV != 0)
            L_CHAR.Add(L_CHARData.CreateData(data, statusCode));
        else
            Log.Error("不正なデータを確認: " + data.Name);
    }

    public void AddItemData(string uid, string ID, L_CAT_CODE categoryCode, L_STAT_CODE statusCode) =>
        L_ITEM.Add(L_ITEMData.CreateData(uid, ID, categoryCode, statusCode));

    public void AddBoostTicketData(int boostTicketID) =>
        AddItemData(ToText(boostTicketID), "6", L_CAT_CODE.CONSUMPTION, L_STAT_CODE.DELETE);

    public override void Clear()
    {
        (L_MID, L_TUTORIAL) = ("", "");
        (L_PCASH, L_FCASH, L_PGOLD, L_FGOLD) = (0, 0, 0, 0);
        (L_FPNT, L_APNT, L_FRN) = (0, 0, 0);
        L_CHAR.Clear();
        L_ITEM.Clear();
    }

    protected override void OnGetJsonData()
    {
        base.OnGetJsonData();
        L_MID = DorvAuthApi.CreateApi().ProviderKey;
        (L_PCASH, L_FCASH) = (Data.UserFirstCoin.Paid, Data.UserFirstCoin.Free);
        (L_PGOLD, L_FGOLD) = (Data.UserSecondCoin.Paid, Data.UserSecondCoin.Free);
        (L_APNT, L_FRN, L_TUTORIAL) = (Data.User.AP, Data.FriendDataList.Count, TutorialCode);
        foreach (var character in L_CHAR)
            (character.L_MID, character.L_CDT) = (L_MID, L_CDT);
        foreach (var item in L_ITEM)
            (item.L_MID, item.L_CDT) = (L_MID, L_CDT);
    }
}
