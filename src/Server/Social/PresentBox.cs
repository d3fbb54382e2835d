namespace Server.Features;

/// <summary>The mailbox of rewards and gifts.</summary>
public sealed class PresentBox
{
    public const int Room = 100;

    public int LastId { get; set; }

    public List<Present> Waiting { get; set; } = [];

    public bool IsFull => Waiting.Count >= Room;

    /// <summary>Puts a reward into the box. A full box adds it to one of its kind, so that it neither grows nor loses it.</summary>
    public void Add(Reward reward, PresentReason reason, DateTime now)
    {
        var same = IsFull ? Waiting.Find(p => p.Type == reward.Type && p.ObjectId == reward.Id && p.Friend == 0) : null;
        if (same is not null)
            same.Amount += reward.Amount;
        else
            Waiting.Add(
                new()
                {
                    Id = ++LastId,
                    Type = reward.Type,
                    ObjectId = reward.Id,
                    Amount = reward.Amount,
                    Reason = reason,
                    When = now,
                }
            );
    }
}
