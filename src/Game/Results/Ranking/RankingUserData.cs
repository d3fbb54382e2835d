namespace Lumo;

/// <summary>One row of a ranking: the player or a friend, with a week's best score.</summary>
public sealed class RankingUserData
{
    /// <summary>Kept as a time of day, so that the rest also runs out while no row shows it.</summary>
    DateTime _presentTime;

    public int Rank { get; set; }
    public int UserID { get; set; }
    public int LV { get; set; }

    /// <summary>The platform's key for the player.</summary>
    public string MID { get; set; } = "";
    public int MainCharacterID { get; set; }
    public int SubCharacterID { get; set; }

    /// <summary>The characters' levels are known of friends only.</summary>
    public int MainCharacterLV { get; set; }
    public int SubCharacterLV { get; set; }
    public string Name { get; set; } = "";
    public string IconUrl { get; set; } = "";
    public long Score { get; set; }

    /// <summary>Seconds until the friend may be sent another heart; 0 if one may go now.</summary>
    public float PresentRestTime
    {
        get => (float)Math.Max((_presentTime - Time.Date).TotalSeconds, 0);
        set => _presentTime = Time.Date.AddSeconds(value);
    }

    /// <summary>Whether this is the player's own row.</summary>
    public bool IsMine => MID == Common.Inst.AppData.MID;

    static DataAdapter Data => Common.Inst.Data;

    /// <summary>Reads an entry of a reply, which names the player by the key alone.</summary>
    public RankingUserData SetData(DBResult r)
    {
        Rank = r.GetValue("RANK", 1);
        MID = r.GetValue("MID", "");
        Score = r.GetValue("SCORE", 0L);
        return this;
    }

    public RankingUserData SetMyData()
    {
        MID = Common.Inst.AppData.MID;
        (Name, IconUrl) = (Data.UserRecordData.Name, Data.UserRecordData.IconURL);
        (UserID, LV) = (Data.User.UserID, Data.User.LV);
        (MainCharacterID, SubCharacterID) = (Data.MainCharacter?.ID ?? 0, Data.SubCharacter?.ID ?? 0);
        return this;
    }

    public RankingUserData SetFriendData(FriendData friend)
    {
        MID = friend.MID;
        (Name, IconUrl) = (friend.Name, friend.IconURL);
        (UserID, LV) = (friend.UserID, friend.UserLV);
        (MainCharacterID, SubCharacterID) = (friend.MainCharacterID, friend.SubCharacterID);
        (MainCharacterLV, SubCharacterLV) = (friend.MainLV, friend.SubLV);
        return this;
    }

    /// <summary>Fills the row with the profile that its key names. None if that is neither the player nor a friend.</summary>
    public RankingUserData? WithProfile()
    {
        if (MID.Length == 0)
            return null;
        if (IsMine)
            return SetMyData();
        return Data.GetFriend(MID) is { } found ? SetFriendData(found) : null;
    }

    public RankingUserData Clone() => (RankingUserData)MemberwiseClone();

    /// <summary>The rows of a reply's list, in order, without those of strangers.</summary>
    internal static List<RankingUserData> ReadKnown(DBResult r, string key) =>
        [
            .. r.GetRows(key)
                .Select(static row => new RankingUserData().SetData(row).WithProfile())
                .OfType<RankingUserData>(),
        ];
}
