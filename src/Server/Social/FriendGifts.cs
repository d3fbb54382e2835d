namespace Server.Features;

/// <summary>Gifts between friends: those that wait unopened in the room, and what came and went lately.</summary>
public sealed class FriendGifts
{
    /// <summary>So many parcels have a place on the room's floor.</summary>
    const int MaxWaiting = 7;
    const int MaxRemembered = 20;

    public List<FriendGift> Waiting { get; set; } = [];

    public List<FriendGift> Sent { get; set; } = [];

    public List<FriendGift> Received { get; set; } = [];

    /// <summary>Puts a friend's gift into the room. False, and nothing added, if there is no place for it.</summary>
    public bool TryLeave(int friend, DateTime when)
    {
        if (Waiting.Count >= MaxWaiting)
            return false;
        Waiting.Add(new() { Friend = friend, When = when });
        return true;
    }

    public void NoteSent(int friend, DateTime when) =>
        Sent = [.. Sent.TakeLast(MaxRemembered - 1), new() { Friend = friend, When = when }];

    /// <summary>Takes the waiting gifts out of the room, and remembers them as received.</summary>
    public List<FriendGift> OpenAll()
    {
        var opened = Waiting;
        Waiting = [];
        Received = [.. Received.Concat(opened).TakeLast(MaxRemembered)];
        return opened;
    }
}
