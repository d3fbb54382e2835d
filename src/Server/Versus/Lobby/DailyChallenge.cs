namespace Server.Features;

/// <summary>Each day one simulated friend challenges the player, and waits until they have battled.</summary>
static class DailyChallenge
{
    /// <summary>Sets this draw apart from others of the same player and day.</summary>
    const long Lot = 0xBA77;

    /// <summary>The friend who waits for the sender, or none.</summary>
    public static IFriend? Challenger(Call call) =>
        call.Today.IsNewSince(call.Player.Battles.ChallengeMet)
            ? call.Friends.Find(
                Chance.Pick([.. call.Master.FriendProfiles.Keys], call.Player.UserId, call.Today.DayNumber, Lot)
            )
            : null;

    /// <summary>The day's challenge as it stands once it is accepted, if it is this friend's.</summary>
    public static Challenge? Accepted(Call call, string friendMid) =>
        Challenger(call) is { } friend && friend.Mid == friendMid
            ? new(Contestant.Of(friend), Contestant.Of(call.Player), call.Now, TimeSpan.Zero)
            {
                IsAccepted = true,
                Status = Challenge.Stage.Started,
            }
            : null;
}
