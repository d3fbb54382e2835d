namespace Game.Tests;

// Things fail at odd moments: in a play or a draw, between two dialogs, before a command's reply.
sealed partial class Life
{
    const double FailureChance = 0.15;

    /// <summary>
    /// The deeds that have met a failure and were not done since. They are left in peace, or chance could spoil every
    /// purchase of a player who has the coins for a few in months.
    /// </summary>
    readonly HashSet<Func<bool>> _spared = [];

    int _framesToFailure = -1;
    Failure _failure;

    /// <summary>Whether the server has been started again behind the game's back since the deed began.</summary>
    bool _hasNewServer;

    enum Failure
    {
        GameKilled,
        ServerKilled,
        PowerCut,
        PowerCutBeforeReply,
    }

    void PlanFailure(Func<bool> deed)
    {
        CancelFailure();
        if (_whims.NextDouble() >= FailureChance || !_spared.Add(deed))
            return;
        _failure = _whims.GetItems(Enum.GetValues<Failure>(), 1)[0];
        _framesToFailure = _whims.Next(_whims.Next(2) == 0 ? 400 : 5000);
    }

    void CancelFailure() => (_framesToFailure, _hasNewServer, Ledger.LosesReplies) = (-1, false, false);

    void FailWhenDue()
    {
        if (_framesToFailure < 0 || _framesToFailure-- > 0)
            return;
        if (_failure == Failure.PowerCutBeforeReply && !Ledger.HasLostReply)
        {
            (_framesToFailure, Ledger.LosesReplies) = (0, true);
            return;
        }
        Write($"{_deed}: {_failure}");
        if (_failure != Failure.ServerKilled)
            throw new PowerCutException();
        RestartServer();
        _hasNewServer = true;
    }

    void Recover()
    {
        CancelFailure();
        Game.Close();
        if (_failure != Failure.GameKilled)
            RestartServer();
        Start();
    }

    void RestartServer()
    {
        Game.KillServer();
        Game.StartServer();
    }

    sealed class PowerCutException : Exception;
}
