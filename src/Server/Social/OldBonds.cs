namespace Server.Features;

/// <summary>
/// Keeps a place free for a new bond by forgetting an old one with a real player. Bonds with players who have left the
/// friend list go first, and among them the least intimate.
/// </summary>
sealed class OldBonds : ICatchUp
{
    public void CatchUp(Call call)
    {
        var player = call.Player;
        if (player.Friends.Count < PlayerRecord.MaxBonds)
            return;
        var forgotten = player
            .Friends.Where(pair => !call.Master.FriendProfiles.ContainsKey(pair.Key) && pair.Value.IsIdle(call.Now))
            .OrderBy(pair => (player.ListedPlayers.Contains(pair.Key), pair.Value.Intimacy))
            .Take(player.Friends.Count - PlayerRecord.MaxBonds + 1);
        foreach (var (friend, _) in forgotten.ToArray())
            player.Friends.Remove(friend);
    }
}
