/*
 * Lets the player join a team of the showdown that ShowdownNews.OpenWeek gives, and stores the
 * choice on the player.
 */
using System.ComponentModel.DataAnnotations;

namespace Server.Features;

public sealed class ShowdownController
{
    static readonly ResultCode ShowdownOver = new(1451);
    static readonly ResultCode TeamIsChosen = new(1452);

    public static void JoinTeam(Call call, [Range(1, 2)] int team)
    {
        if (ShowdownNews.OpenWeek(call) is not { } week)
            throw new CommandFailure(ShowdownOver, "チーム対決は終了しました");
        // A side from another week is replaced, so its points start at 0 again. No unpaid result
        // is lost, as OpenWeek gives none while one is owed. Choosing the same team twice changes
        // nothing.
        if (call.Player.Showdown is not { } side || side.Week != week)
            call.Player.Showdown = new()
            {
                Id = call.Master.Showdowns.ThemeOf(week).Id,
                Week = week,
                Team = team,
            };
        else if (side.Team != team)
            throw new CommandFailure(TeamIsChosen, "もうチームに入っています");
    }
}
