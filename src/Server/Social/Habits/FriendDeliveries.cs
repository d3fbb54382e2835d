namespace Server.Features;

/// <summary>
/// Delivers what the habits of simulated friends have made due since the last delivery, oldest first.
/// </summary>
sealed class FriendDeliveries(IEnumerable<IFriendHabit> habits) : ICatchUp
{
    /// <summary>A player who was away for longer gets only what was due in this time.</summary>
    static readonly TimeSpan LongestBacklog = TimeSpan.FromDays(2);

    /// <summary>A clock that goes back by more than this had been wrong, and the player need not wait for it.</summary>
    static readonly TimeSpan LongestWait = TimeSpan.FromDays(1);

    public void CatchUp(Call call)
    {
        var (player, now) = (call.Player, call.Now);
        if (player.DeliveredUntil > now + LongestWait)
            player.DeliveredUntil = now;
        var since = player.DeliveredUntil > now - LongestBacklog ? player.DeliveredUntil : now - LongestBacklog;
        var due = Planned(call, DateOnly.FromDateTime(since))
            .Where(delivery => delivery.When > since && delivery.When <= now);
        foreach (var delivery in due.OrderBy(delivery => delivery.When))
        {
            delivery.Deliver();
            player.DeliveredUntil = now;
        }
    }

    IEnumerable<Delivery> Planned(Call call, DateOnly firstDay)
    {
        for (var day = firstDay; day <= call.Today; day = day.AddDays(1))
            foreach (var friend in call.Master.FriendProfiles.Values)
            foreach (var habit in habits)
            foreach (
                var delivery in habit
                    .On(day, friend, call)
                    .Where(delivery => DateOnly.FromDateTime(delivery.When) == day)
            )
                yield return delivery;
    }
}
