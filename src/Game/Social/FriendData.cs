namespace Lumo;

/// <summary>Another player who is the player's friend on the platform.</summary>
public sealed class FriendData : BaseData<FriendData>
{
    /// <summary>The platform's key for the friend.</summary>
    public string MID { get; set; } = "";
    public string Name { get; set; } = "";
    public string IconURL { get; set; } = "";
    public int UserID { get; set; }
    public int UserLV { get; set; }
    public int MainCharacterID { get; set; }
    public int SubCharacterID { get; set; }
    public int MainLV { get; set; }
    public int SubLV { get; set; }

    public override FriendData SetData(DBResult r)
    {
        MID = r.GetValue("MID", "");
        Name = PlayerProfile.CleanName(r.GetValue("NAME", ""));
        IconURL = PlayerProfile.SmallIcon(r.GetValue("ICON_URL", ""));
        UserID = r.GetValue("USER_ID", 0);
        UserLV = r.GetValue("USER_LV", 0);
        MainCharacterID = r.GetValue("MAIN_ID", 0);
        SubCharacterID = r.GetValue("SUB_ID", 0);
        MainLV = r.GetValue("MAIN_LV", 0);
        SubLV = r.GetValue("SUB_LV", 0);
        return this;
    }
}
