namespace Server.Play;

/// <summary>Gifts between friends: those that wait unopened in the room, and what came and went lately.</summary>
public sealed class FriendGifts
{
    /// <summary>The room has places for so many.</summary>
    public const int MostWaiting = 7;

    public List<FriendGift> Waiting { get; set; } = [];

    public List<FriendGift> Sent { get; set; } = [];

    public List<FriendGift> Received { get; set; } = [];
}
