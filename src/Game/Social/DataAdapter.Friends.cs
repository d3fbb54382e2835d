namespace Lumo;

public sealed partial class DataAdapter
{
    public List<FriendData> FriendDataList { get; set; } = [];

    /// <summary>The friend who visits the room, and that friend's character; 0 is none.</summary>
    public int VisitorID { get; set; }
    public int VisitorCharacterID { get; set; }

    /// <summary>Gifts from friends that wait to be opened.</summary>
    public int MysteryGiftNum { get; set; }

    /// <summary>None for somebody who is no friend, or no more.</summary>
    public FriendData? GetFriend(int userID) => FriendDataList.Find(friend => friend.UserID == userID);

    public FriendData? GetFriend(string mid) => FriendDataList.Find(friend => friend.MID == mid);

    [ReadsHomeIndex]
    void TakeVisitorAndGifts(DBResult result)
    {
        var visitor = result.GetValue("VISITOR", 0);
        var isFriend = GetFriend(visitor) is not null;
        VisitorID = isFriend ? visitor : 0;
        VisitorCharacterID = isFriend ? result.GetValue("VISITOR_CHARACTER_ID", 0) : 0;
        MysteryGiftNum = result.GetValue("MYSTERY_GIFT_LIST_NUM", 0);
    }
}
