using System.Text.Json.Serialization;

namespace Server.Features;

/// <summary>
/// The mailbox of rewards and gifts, oldest first. When it is full it turns friends away, but never a reward: presents
/// of the same thing are then bundled into one.
/// </summary>
public sealed class PresentBox
{
    public const int Capacity = 100;

    public int LastId { get; set; }

    public List<Present> Waiting { get; set; } = [];

    [JsonIgnore]
    public bool IsFull => Waiting.Count >= Capacity;

    /// <summary>Puts a reward into the box, however full that is.</summary>
    public void Add(Reward reward, PresentReason reason, DateTime now)
    {
        Append(reward, reason, friend: 0, now);
        MakeRoom();
    }

    /// <summary>Puts a friend's gift into the box, however full that is: the friend has paid for it.</summary>
    public void AddGift(FriendGift gift)
    {
        Append(new() { Type = ObjectType.Mystery }, PresentReason.Friend, gift.Friend, gift.When);
        MakeRoom();
    }

    /// <summary>
    /// Puts a real or simulated friend's present into the box. False, and nothing added, if the box is full. A friend's
    /// new request for a heart takes the place of an unanswered one.
    /// </summary>
    public bool TryAddFromFriend(Reward present, int friend, DateTime sent)
    {
        if (present.Type == ObjectType.Beg)
            Waiting.RemoveAll(waiting => waiting.Type == ObjectType.Beg && waiting.Friend == friend);
        if (IsFull)
            return false;
        Append(present, PresentReason.Friend, friend, sent);
        return true;
    }

    /// <summary>Takes some or all of a present out of the box.</summary>
    public void Remove(Present present, int amount)
    {
        present.Amount -= amount;
        if (present.Amount == 0)
            Waiting.Remove(present);
    }

    /// <summary>Only a box of a hundred different rewards stays overfull, and the tables give away far fewer.</summary>
    void MakeRoom()
    {
        while (Waiting.Count > Capacity && (TryBundle() || TryDropBeg())) { }
    }

    /// <summary>Joins the two oldest presents of one thing.</summary>
    bool TryBundle()
    {
        var alike = Waiting
            .Where(present => present.Type != ObjectType.Beg)
            .GroupBy(present => (present.Type, present.ObjectId))
            .FirstOrDefault(group => group.Count() > 1);
        if (alike?.ToArray() is not [var bundle, var other, ..])
            return false;
        (bundle.Amount, bundle.Friend, bundle.IsBundle) = (bundle.Amount + other.Amount, 0, true);
        // The client expects a friend's present to name its sender.
        if (bundle.Reason == PresentReason.Friend)
            bundle.Reason = PresentReason.Social;
        return Waiting.Remove(other);
    }

    bool TryDropBeg() => Waiting.Find(present => present.Type == ObjectType.Beg) is { } beg && Waiting.Remove(beg);

    void Append(Reward reward, PresentReason reason, int friend, DateTime when) =>
        Waiting.Add(
            new()
            {
                Id = ++LastId,
                Type = reward.Type,
                ObjectId = reward.Id,
                Amount = reward.Amount,
                Reason = reason,
                Friend = friend,
                When = when,
            }
        );
}
