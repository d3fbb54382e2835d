namespace Server.Features;

/// <summary>Gifts between friends: those that wait unopened in the room, and what came and went lately.</summary>
public sealed class FriendGifts
{
    public List<FriendGift> Waiting { get; set; } = [];

    public List<FriendGift> Sent { get; set; } = [];

    public List<FriendGift> Received { get; set; } = [];
}
