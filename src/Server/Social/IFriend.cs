namespace Server.Features;

/// <summary>A friend as commands see one, whether another player of the world or a simulated one.</summary>
public interface IFriend
{
    static readonly ResultCode BoxIsFull = new(603);

    int UserId { get; }

    string Mid { get; }

    string Name { get; }

    int Level { get; }

    int Leader { get; }

    /// <summary>0 for none.</summary>
    int Companion { get; }

    /// <summary>
    /// The furniture of the room that the friend shows, slot by slot from slot 1; 0 is an empty slot.
    /// </summary>
    int[] Room { get; }

    /// <summary>The best score of all time.</summary>
    long Best { get; }

    /// <summary>One of the friend's characters, to be read only; none if the friend doesn't own it.</summary>
    OwnedCharacter? Find(int character);

    /// <summary>The best score so far of this week or the last, named by its Monday; 0 without a play.</summary>
    long BestOfWeek(DateOnly monday);

    /// <summary>Leaves a gift from the command's sender in the friend's room. False if room or present box is full.</summary>
    bool TryLeaveGift();

    /// <summary>Sends a present from the command's sender. False if the friend's box is full.</summary>
    bool TrySend(Reward present);

    /// <summary>Sends a present, and refuses the command if the friend's box is full.</summary>
    void Send(Reward present)
    {
        if (!TrySend(present))
            throw new CommandFailure(BoxIsFull, "友だちのプレゼントボックスが\nいっぱいです");
    }
}
