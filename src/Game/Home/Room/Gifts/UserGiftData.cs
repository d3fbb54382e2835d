namespace Lumo;

/// <summary>The gift that waits in the player's room.</summary>
public sealed class UserGiftData : BaseData<UserGiftData>
{
    public int ObjectType { get; set; }
    public int ObjectID { get; set; }
    public int Amount { get; set; }
    public int Recieve { get; set; }
    public string Message { get; set; } = "";

    public override UserGiftData SetData(DBResult r)
    {
        (ObjectType, ObjectID, Amount) = r.GetReward();
        Recieve = r.GetValue("RECIEVE", 0);
        Message = r.GetValue("MESSAGE", "");
        return this;
    }
}
