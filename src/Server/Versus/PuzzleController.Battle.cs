namespace Server.Features;

public sealed partial class PuzzleController
{
    Lobby Lobby => hosts.OfType<BattleHost>().Single().Lobby;

    /// <summary>A claimed win counts only if the relay has heard the rival give up. The report ends the seat.</summary>
    public void EndBattle(Call call, BattleReport report)
    {
        if (call.Player.Play?.Mode != PlayMode.Versus || Lobby.Visit(call) is not { Seat: { } seat } entry)
            throw NoBattle();
        report.RefuseIfAbsurd();
        call.Player.Play = null;
        if (seat.Battle.IsDecided)
        {
            PayBattle(call, seat, hasWon: report.IsWin && seat.Battle.IsWonBy(seat));
            report.TellCounters(call);
        }
        call.Reply["PLAYER"] = seat.Who.AsReply(call);
        call.Reply["OPPONENT"] = seat.Other.Who.AsReply(call);
        call.Reply["IS_NOMINATOR"] = (entry.Type == EntryType.Challenger).AsFlag();
        Lobby.Leave(call);
    }

    internal static CommandFailure NoBattle() => new(NoOpenPlay, "バトルの記録が見つかりません");

    static void PayBattle(Call call, Seat seat, bool hasWon)
    {
        var (log, tables) = (call.Player.Battles, call.Master.Versus);
        log.LastOpponent = seat.Other.Who.Mid;
        if (hasWon)
            log.Wins++;
        else
            log.Losses++;
        if (seat.Battle.IsAgainstServer)
            log.AdaptRival(tables, call.Player.Scores.Best, hasWon, seat.Battle.Lead);
        if (DailyChallenge.Challenger(call)?.Mid == log.LastOpponent)
            log.ChallengeMet = call.Today;
    }
}
