namespace Server.Features;

// Challenges. The client calls the challenger the nominator, and the challenged friend the nominee.
public sealed partial class MultiPlayController
{
    readonly Challenges _challenges = new(lobby);

    public void GetFriendInfo(Call call)
    {
        call.Reply["FRIEND_LIST"] = call
            .Friends.Listed.Select(Contestant.Of)
            .Select(friend => new Reply { ["MID"] = friend.Mid, ["SCORE"] = friend.ShownScore })
            .ToArray();
        call.Reply["REQUEST_LIST"] = _challenges
            .WaitingFor(call)
            .Select(challenge => challenge.From.Mid)
            .Append(DailyChallenge.Challenger(call)?.Mid)
            .OfType<string>()
            .ToArray();
    }

    public void SetFriendNominee(Call call, string nomineeMid) =>
        Tell(call, call.Friends.Find(nomineeMid) is { } friend ? _challenges.Make(call, friend) : null);

    public void ExtendFriendNominee(Call call, string nomineeMid) => Tell(call, _challenges.Renew(call, nomineeMid));

    /// <summary>The challenger, or the friend who has accepted, asks how a challenge stands. Nobody else is told.</summary>
    /// <param name="nominatorMid">Without one, the nominee is told of all who wait.</param>
    public void GetFriendNominators(Call call, string nomineeMid, string? nominatorMid)
    {
        if (nomineeMid != call.Mid)
            Tell(call, _challenges.Renew(call, nomineeMid));
        else if (nominatorMid is not null)
            Tell(call, AcceptedFrom(call, nominatorMid));
        else
            Tell(call, isFound: true, _challenges.WaitingFor(call));
    }

    public void SetFriendNominator(Call call, string nominatorMid)
    {
        var challenge = ChallengeFrom(call, nominatorMid);
        challenge?.IsAccepted = true;
        Tell(call, challenge);
    }

    public void StartFriendNomineeMatching(Call call, string nomineeMid)
    {
        var challenge = _challenges.Renew(call, nomineeMid) is { IsAccepted: true } accepted ? accepted : null;
        challenge?.Status = Challenge.Stage.Started;
        Tell(call, challenge);
    }

    /// <summary>The challenge stays for a while, so that the friend learns what has become of it.</summary>
    public void CancelFriendNominee(Call call, string nomineeMid)
    {
        var challenge = _challenges.Between(call.Mid, nomineeMid);
        challenge?.Status = Challenge.Stage.Withdrawn;
        Tell(call, challenge);
    }

    static void Tell(Call call, Challenge? challenge) =>
        Tell(call, isFound: challenge is not null, challenge is null ? [] : [challenge]);

    static void Tell(Call call, bool isFound, IEnumerable<Challenge> challenges)
    {
        var byChallenger = new Reply();
        foreach (var challenge in challenges)
            byChallenger[challenge.From.Mid] = challenge.AsReply();
        (call.Reply["NOMINEE_RESULT"], call.Reply["NOMINEE_DATA"]) = (isFound, byChallenger);
    }

    Challenge? ChallengeFrom(Call call, string challenger) =>
        _challenges.Between(challenger, call.Mid) ?? DailyChallenge.Accepted(call, challenger);

    /// <summary>A challenge that was made anew needs a new answer. Without that, each friend would wait for the other.</summary>
    Challenge? AcceptedFrom(Call call, string challenger) =>
        ChallengeFrom(call, challenger) is { IsAccepted: true } accepted ? accepted : null;
}
