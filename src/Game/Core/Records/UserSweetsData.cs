namespace Lumo;

/// <summary>One kind of sweets that the player owns.</summary>
public sealed class UserSweetsData : BaseData<UserSweetsData>
{
    DateTime _restEnd;

    public int Type { get; set; }
    public int ID { get; set; }
    public int Amount { get; set; }

    /// <summary>1 while these sweets rest after one was given.</summary>
    public int Given { get; set; }
    public string LastGiveTime { get; set; } = "";

    /// <summary>What is left of the rest. It runs down by itself, whatever screen is shown.</summary>
    public float RestTimeSeconds
    {
        get => (float)Math.Max((_restEnd - Time.Date).TotalSeconds, 0);
        set => _restEnd = Time.Date.AddSeconds(value);
    }

    /// <summary>What the analytics call the sweets of an id.</summary>
    public static string NameOf(int id) => id == AppDefine.SWEETS_CANDY_ID ? "Candy" : "Cake";

    public override UserSweetsData SetData(DBResult r)
    {
        (Type, ID, Amount) = r.GetReward();
        Given = r.GetValue("GIVEN", 0);
        LastGiveTime = r.GetValue("LAST_GIVE_TIME", "");
        RestTimeSeconds = r.GetValue("REST_TIME", 0);
        return this;
    }

    public UserSweetsData Clone() => (UserSweetsData)MemberwiseClone();
}
