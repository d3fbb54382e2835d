namespace Lumo;

/// <summary>A row of the gift record: the friend at the other end, and when.</summary>
public sealed class MysteryGiftRecordInfo : Component
{
    public FriendPlate Friend { get; set; } = null!;
    public Label TextTime { get; set; } = null!;

    /// <summary>Of somebody who is no friend any more, only the time is shown.</summary>
    public void SetData(int ID, string time)
    {
        TextTime.Text = time.Replace('-', '/');
        Friend.Show(Common.Inst.Data.GetFriend(ID));
    }
}
