using System.Text.Json.Serialization;

namespace Server.Features;

/// <summary>The mailbox of rewards and gifts.</summary>
public sealed class PresentBox
{
    public const int Capacity = 100;

    public int LastId { get; set; }

    public List<Present> Waiting { get; set; } = [];

    [JsonIgnore]
    public bool IsFull => Waiting.Count >= Capacity;

    /// <summary>
    /// Puts a reward into the box. If the box is full, the amount is added to a present of the same kind.
    /// </summary>
    public void Add(Reward reward, PresentReason reason, DateTime now)
    {
        var same = IsFull ? Waiting.Find(p => p.Type == reward.Type && p.ObjectId == reward.Id && p.Friend == 0) : null;
        if (same is not null)
            same.Amount += reward.Amount;
        else
            Append(reward, reason, friend: 0, now);
    }

    /// <summary>
    /// Puts a real or simulated friend's present into the box. False, and nothing added, if the box is full.
    /// </summary>
    public bool TryAddFromFriend(Reward present, int friend, DateTime sent)
    {
        if (IsFull)
            return false;
        Append(present, PresentReason.Friend, friend, sent);
        return true;
    }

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
