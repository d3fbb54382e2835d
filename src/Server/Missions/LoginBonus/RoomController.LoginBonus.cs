namespace Server.Features;

public sealed partial class RoomController
{
    /// <summary>All days of the campaign that the player is collecting, to be looked at again. It gives nothing.</summary>
    public static void GetSpecialLoginBonusList(Call call)
    {
        var logins = call.Player.Logins;
        // Both days are always sent, since the client resets one that is missing.
        var bonus = new Reply
        {
            ["REGULAR_LOGIN_BONUS_CONTINUE_DAY"] = logins.Day,
            ["SPECIAL_LOGIN_BONUS_CONTINUE_DAY"] = logins.CampaignDay,
        };
        if (call.Master.LoginBonus.CampaignOf(logins.Campaign) is { } running)
            bonus["SPECIAL_LOGIN_BONUS_LIST"] = running.Days.Select(day => day.AsReply()).ToArray();
        call.Reply["SPECIAL_LOGIN_BONUS"] = bonus;
    }
}
