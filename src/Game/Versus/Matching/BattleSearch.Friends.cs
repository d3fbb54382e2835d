using static Lumo.MultiPlayNomieeData;

namespace Lumo;

// Before two friends go into the lobby, one challenges and the other accepts.
sealed partial class BattleSearch
{
    // Seconds between two questions about a challenge, and between two extensions of it.
    const float NOMINEE_CHECK_INTERVAL = 2;
    const float NOMINEE_RETRY_INTERVAL = 50;

    /// <summary>The server's last word on the challenge.</summary>
    readonly MultiPlayNomieeData _nomineeData = new();

    static string OwnMID => Common.Inst.AppData.MID;

    IEnumerator<Wait> Challenge(FriendData nominee)
    {
        yield return Ask(take => Commands.SetFriendNominee(nominee.MID, take));
        if (_nomineeData.NomineeResult)
            SocialKpiData.Send(SocialKpiData.L_RSN_CODE.BATTLE_REQUEST, nominee.MID);
        yield return owner.Start(WaitForAcceptance(nominee));
        yield return Ask(take => Commands.StartFriendNomineeMatching(nominee.MID, take));
        if (IsOver)
            ServerCall.SendQuietly(Commands.CancelFriendNominee(nominee.MID));
    }

    IEnumerator<Wait> WaitForAcceptance(FriendData nominee)
    {
        for (var retryTimeLeft = 0f; !IsOver; )
        {
            if ((retryTimeLeft -= NOMINEE_CHECK_INTERVAL) < 0)
            {
                retryTimeLeft = NOMINEE_RETRY_INTERVAL;
                yield return Ask(take => Commands.ExtendFriendNominee(nominee.MID, take));
            }
            yield return Ask(take => Commands.GetFriendNominators(nominee.MID, OwnMID, take));
            if (_nomineeData.NominatorDict.GetValueOrDefault(OwnMID)?.Status == NomineeStatus.Apply)
                yield break;
            yield return Pause();
        }
    }

    IEnumerator<Wait> Accept(FriendData nominator)
    {
        yield return Ask(take => Commands.SetFriendNominator(nominator.MID, take));
        while (!IsOver)
        {
            yield return Ask(take => Commands.GetFriendNominators(OwnMID, nominator.MID, take));
            var status = _nomineeData.NominatorDict.GetValueOrDefault(nominator.MID)?.NominatorStatus;
            if (status == NominatorStatus.Start)
                yield break;
            if (status == NominatorStatus.Cancel)
                _failure = CalledOff;
            yield return Pause();
        }
    }

    Wait Pause()
    {
        var time = Wait.RealSeconds(NOMINEE_CHECK_INTERVAL);
        return Wait.Until(() => time.IsOver || IsOver);
    }

    /// <summary>Sends a command about the challenge, unless the search is over. Anything but a yes ends the search.</summary>
    Routine Ask(Func<Action<DBResult?>, int> send)
    {
        return owner.Start(Steps());

        IEnumerator<Wait> Steps()
        {
            if (IsOver)
                yield break;
            DBResult? reply = null;
            yield return ServerCall.SendQuietly(send(result => reply = result));
            if (!_nomineeData.SetData(reply ?? new DBResult([])).NomineeResult)
                _failure = CalledOff;
        }
    }
}
