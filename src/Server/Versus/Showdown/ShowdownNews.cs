namespace Server.Features;

/// <summary>Tells of the running showdown, or once of the result of the player's last one, and pays a winner.</summary>
sealed class ShowdownNews : IHomeNews
{
    /// <summary>The client's statuses. The last one leaves out the pages that explain a showdown.</summary>
    const int Untold = 0;
    const int Joined = 1;
    const int KnowsTheRules = 2;

    /// <summary>The week of the showdown in which the player can take part now, or none. An owed result goes first.</summary>
    public static int? OpenWeek(Call call)
    {
        var (week, side) = (Showdowns.RunningWeek(call.Now), call.Player.Showdown);
        // A clock that has gone back must not bring a showdown again that has been paid.
        var isOver = side is { ResultShown: true } && side.Week == week;
        return call.Player.TutorialStep < TutorialSteps.Last || isOver || OwedResult(call) is not null ? null : week;
    }

    public void Tell(Call call)
    {
        if (OwedResult(call) is { } side)
            call.Reply["SHOWDOWN_RESULT"] = Settle(call, side);
        else if (OpenWeek(call) is { } week)
            call.Reply["SHOWDOWN"] = Describe(call, week);
    }

    static ShowdownSide? OwedResult(Call call) =>
        call.Player.Showdown is { ResultShown: false } side && call.Now >= Showdowns.EndOf(side.Week) ? side : null;

    static Reply Describe(Call call, int week)
    {
        var (table, side) = (call.Master.Showdowns, call.Player.Showdown);
        var team = side?.Week == week ? side.Team : 0;
        var reply = Name(new Reply(), table.ThemeOf(week), team);
        reply["STATUS"] =
            team != 0 ? Joined
            : side is null ? Untold
            : KnowsTheRules;
        reply["RULE_ID"] = 1;
        reply["RULE_DETAIL"] = table.Rule;
        reply["TIME_LEFT_SECONDS"] = call.SecondsUntil(Showdowns.EndOf(week));
        return reply;
    }

    static Reply Settle(Call call, ShowdownSide side)
    {
        var table = call.Master.Showdowns;
        var (own, other) = table.Totals(side, call.Player.UserId);
        side.ResultShown = true;
        if (own > other)
            call.Player.Presents.Add(table.Reward, PresentReason.Showdown, call.Now);

        var (a, b) = side.Team == 1 ? (own, other) : (other, own);
        // Whole percents, so that the shares add up to 100 as they are shown.
        var thousandthsOfA = 10 * (int)Math.Round(100.0 * a / (a + b));
        var reply = Name(table.Reward.AsReply(), table.ThemeOf(side.Week), side.Team);
        (reply["TEAM_A_POINT"], reply["TEAM_B_POINT"]) = (a, b);
        (reply["TEAM_A_RATIO"], reply["TEAM_B_RATIO"]) = (thousandthsOfA, 1000 - thousandthsOfA);
        reply["WINNER"] = a > b ? 1 : 2;
        reply["STATUS"] = Joined;
        return reply;
    }

    static Reply Name(Reply reply, ShowdownTheme theme, int team)
    {
        reply["SHOWDOWN_ID"] = theme.Id;
        reply["TEAM_A_NAME"] = theme.TeamA;
        reply["TEAM_B_NAME"] = theme.TeamB;
        reply["TEAM"] = team;
        return reply;
    }
}
