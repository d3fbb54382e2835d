namespace Lumo;

/// <summary>One thing in the present box.</summary>
public sealed class PresentData : BaseData<PresentData>
{
    /// <summary>The message of a friend's present is this and the friend's key.</summary>
    const string FromFriend = "mid@";

    static readonly TimeSpan BonusTime = TimeSpan.FromHours(1);

    public int ManageID { get; set; }
    public int ObjectType { get; set; }

    /// <summary>Which character, furniture, item or sweets; for a request for a heart, the friend's user id.</summary>
    public int ObjectID { get; set; }
    public int Amount { get; set; }
    public string Name { get; set; } = "";
    public string Message { get; set; } = "";

    /// <summary>When it came, as the row shows it.</summary>
    public string Date { get; set; } = "";

    /// <summary>When it came, by the server's clock.</summary>
    public string Time { get; set; } = "";

    /// <summary>The coins that a heart brings if it is received within an hour.</summary>
    public int BonusCoin { get; set; }
    public PresentReasonType ReasonType { get; set; }

    /// <summary>The key of the friend whom the message names, or none.</summary>
    public string? SenderMID => Message.Contains(FromFriend) ? Message.Replace(FromFriend, "") : null;

    /// <summary>Until when the bonus is given. None if there is no bonus, or the server's last reply came too late for it.</summary>
    public DateTime? BonusEnd =>
        ObjectType == ResourceManager.ObjectType.AP
        && BonusCoin != 0
        && DateText.TryParse(Time, out var came)
        && Common.Inst.Data.ServerTime - came < BonusTime
            ? came + BonusTime
            : null;

    public override PresentData SetData(DBResult r)
    {
        ManageID = r.GetValue("MANAGE_ID", 0);
        (ObjectType, ObjectID, Amount) = r.GetReward();
        Name = r.GetValue("NAME", "");
        Message = r.GetValue("MESSAGE", "").Replace("\\n", "\n");
        Date = r.GetValue("DATE", "");
        Time = r.GetValue("CTIME", "");
        BonusCoin = r.GetValue("BONUS_COIN", 0);
        ReasonType = (PresentReasonType)r.GetValue("REASON_TYPE", 0);
        return this;
    }
}
