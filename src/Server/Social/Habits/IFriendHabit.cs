namespace Server.Features;

/// <summary>
/// Something that simulated friends do for a player at certain times, of their own accord or as an answer.
/// </summary>
public interface IFriendHabit : IShare
{
    /// <summary>
    /// What the friend does for the command's sender on a day; deliveries of other days are ignored. It is asked before
    /// every command, so it must change nothing itself and give the same times again: draw them with
    /// <see cref="Chance"/>.
    /// </summary>
    IEnumerable<Delivery> On(DateOnly day, FriendProfile friend, Call call);
}
