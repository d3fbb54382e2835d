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
        ObjectType = r.GetValue("OBJECT_TYPE", 0);
        ObjectID = r.GetValue("OBJECT_ID", 0);
        Amount = r.GetValue("AMOUNT", 0);
        Recieve = r.GetValue("RECIEVE", 0);
        Message = r.GetValue("MESSAGE", "");
        return this;
    }
}
