namespace Lumo;

/// <summary>One kind of sweets that the player owns.</summary>
public sealed class UserSweetsData : BaseData<UserSweetsData>
{
    public int Type { get; set; }
    public int ID { get; set; }
    public int Amount { get; set; }
    public int Given { get; set; }
    public string LastGiveTime { get; set; } = "";
    public float RestTimeSeconds { get; set; }

    public override UserSweetsData SetData(DBResult r)
    {
        Type = r.GetValue("OBJECT_TYPE", 0);
        ID = r.GetValue("OBJECT_ID", 0);
        Amount = r.GetValue("AMOUNT", 0);
        Given = r.GetValue("GIVEN", 0);
        LastGiveTime = r.GetValue("LAST_GIVE_TIME", "");
        RestTimeSeconds = r.GetValue("REST_TIME", 0);
        return this;
    }

    public UserSweetsData Clone() => (UserSweetsData)MemberwiseClone();
}
