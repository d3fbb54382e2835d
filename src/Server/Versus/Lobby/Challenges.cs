namespace Server.Features;

/// <summary>The open challenges of players, one each at most. A challenge lasts while its challenger asks about it.</summary>
sealed class Challenges(Lobby lobby)
{
    static readonly TimeSpan Absence = TimeSpan.FromSeconds(15);

    readonly Dictionary<string, Challenge> _byChallenger = [];

    IEnumerable<Challenge> Current => _byChallenger.Values.Where(IsCurrent);

    public Challenge Make(Call call, IFriend friend)
    {
        foreach (var old in _byChallenger.Values.Where(challenge => !IsCurrent(challenge)).ToList())
            _byChallenger.Remove(old.From.Mid);
        return _byChallenger[call.Mid] = new(Contestant.Of(call.Player), Contestant.Of(friend), call.Now, lobby.Now);
    }

    public Challenge? Between(string from, string to) =>
        _byChallenger.GetValueOrDefault(from) is { } challenge && challenge.To.Mid == to && IsCurrent(challenge)
            ? challenge
            : null;

    /// <summary>The sender's own challenge of a friend, renewed, and with that friend's answer as it stands now.</summary>
    public Challenge? Renew(Call call, string to)
    {
        if (Between(call.Mid, to) is not { Status: not Challenge.Stage.Withdrawn } challenge)
            return null;
        challenge.LastSeen = lobby.Now;
        var isSimulated = call.Master.FriendProfiles.ContainsKey(challenge.To.UserId);
        var hasThought = (lobby.Now - challenge.Since).TotalSeconds >= call.Master.Versus.SecondsUntilFriend;
        // Two who challenge each other would otherwise both wait for an answer.
        var isMutual = Between(to, call.Mid) is { Status: not Challenge.Stage.Withdrawn };
        challenge.IsAccepted |= isSimulated ? hasThought : isMutual;
        return challenge;
    }

    /// <summary>The challenges that wait for the sender's answer.</summary>
    public IEnumerable<Challenge> WaitingFor(Call call) =>
        Current.Where(challenge => challenge.To.Mid == call.Mid && challenge.Status == Challenge.Stage.Waiting);

    /// <summary>Withdraws the sender's challenge, and takes back the sender's answers to those of others.</summary>
    public void Leave(Call call)
    {
        _byChallenger.GetValueOrDefault(call.Mid)?.Status = Challenge.Stage.Withdrawn;
        foreach (var challenge in WaitingFor(call))
            challenge.IsAccepted = false;
    }

    bool IsCurrent(Challenge challenge) => lobby.Now - challenge.LastSeen <= Absence;
}
