namespace Lumo;

/// <summary>The regular login bonus, a cycle of seven days, and the special one of a campaign.</summary>
public sealed class UserLoginBonusData : BaseData<UserLoginBonusData>
{
    /// <summary>Today's place in <see cref="LoginBonusList"/>, counted from 1.</summary>
    public int RegularLoginBonusContinueDay { get; set; }
    public List<LoginBonus> LoginBonusList { get; set; } = [];
    public bool isGoingToShowRegularLoginBonus { get; set; }

    /// <summary>Today's place in <see cref="SpecialLoginBonusList"/>, counted from 1.</summary>
    public int SpecialLoginBonusContinueDay { get; set; }
    public List<LoginBonus> SpecialLoginBonusList { get; set; } = [];
    public bool isGoingToShowSpecialLoginBonus { get; set; }

    /// <summary>A campaign is running.</summary>
    public bool isSpecialLoginBonusOpenning { get; set; }

    /// <summary>Names the campaign's package of pictures.</summary>
    public int SpecialLoginBonusID { get; set; }

    /// <summary>A list that arrives is a bonus to be shown. One that doesn't stays as it was.</summary>
    public override UserLoginBonusData SetData(DBResult r)
    {
        RegularLoginBonusContinueDay = r.GetValue("REGULAR_LOGIN_BONUS_CONTINUE_DAY", 0);
        if (ReadDays(r, "REGULAR_LOGIN_BONUS_LIST") is { } regular)
            (LoginBonusList, isGoingToShowRegularLoginBonus) = (regular, true);
        SpecialLoginBonusContinueDay = r.GetValue("SPECIAL_LOGIN_BONUS_CONTINUE_DAY", 0);
        if (ReadDays(r, "SPECIAL_LOGIN_BONUS_LIST") is { } special)
            (SpecialLoginBonusList, isGoingToShowSpecialLoginBonus) = (special, true);
        return this;
    }

    static List<LoginBonus>? ReadDays(DBResult r, string key) =>
        r.GetListResult(key) is null ? null : r.GetRecords<LoginBonus>(key);

    /// <summary>One day's reward.</summary>
    public sealed class LoginBonus : BaseData<LoginBonus>
    {
        public int ObjectType { get; set; }
        public int ObjectID { get; set; }
        public int Amount { get; set; }
        public string Message { get; set; } = "";

        public override LoginBonus SetData(DBResult r)
        {
            (ObjectType, ObjectID, Amount) = r.GetReward();
            Message = r.GetValue("MESSAGE", "");
            return this;
        }
    }
}
