namespace Server.Features;

/// <summary>Another player of the world, as a friend of the command's sender.</summary>
sealed class RealFriend(PlayerRecord record, Call call) : IFriend
{
    public int UserId => record.UserId;

    public string Mid => record.Mid;

    public string Name => record.Name;

    public int Level => record.Level(call.Master);

    public int Leader => record.Leader;

    public int Companion => record.Companion;

    public int[] Room => record.Rooms.ElementAtOrDefault(record.Room - 1) ?? call.Master.FirstRoom();

    public long Best => record.Scores.Best;

    public OwnedCharacter? Find(int character) => record.Find(character);

    public long BestOfWeek(DateOnly monday) => record.Scores.BestOf(monday);

    public bool TryLeaveGift() => !record.Presents.IsFull && record.Gifts.TryLeave(call.Player.UserId, call.Now);

    public bool TrySend(Reward present) => record.Presents.TryAddFromFriend(present, call.Player.UserId, call.Now);
}
