namespace Lumo;

/// <summary>The gifts that the player has sent to friends and got from them.</summary>
public sealed class MysteryGiftRecordData : BaseData<MysteryGiftRecordData>
{
    public List<MysteryGiftRecord> SendData { get; } = [];
    public List<MysteryGiftRecord> RecieveData { get; } = [];

    public override MysteryGiftRecordData SetData(DBResult r)
    {
        SendData.AddRange(Read("SEND_DATA", "RECEIVE_USER_ID"));
        RecieveData.AddRange(Read("RECIEVE_DATA", "SEND_USER_ID"));
        return this;

        IEnumerable<MysteryGiftRecord> Read(string list, string idKey) =>
            r.GetRows(list).Select(row => new MysteryGiftRecord(row.GetValue(idKey, 0), row.GetValue("CTIME", "")));
    }

    /// <param name="ID">The user id of the friend at the other end.</param>
    /// <param name="Time">As the server writes it, the date first.</param>
    public sealed record MysteryGiftRecord(int ID, string Time);
}
