namespace Server.Features;

/// <summary>Gives the reward for the day's first visit to the home screen.</summary>
sealed class LoginBonusNews : IHomeNews
{
    public void Tell(Call call)
    {
        var (days, logins) = (call.Master.LoginBonus.Regular, call.Player.Logins);
        var isNewDay = call.Player.SeesHomeNews() && call.Today.IsNewSince(logins.Last);
        var bonus = new Reply();
        if (isNewDay)
        {
            logins.Last = call.Today;
            logins.Day = logins.Day % days.Length + 1;
            call.Player.Presents.Add(days[logins.Day - 1].Reward, PresentReason.RegularLogin, call.Now);
            // The client shows the bonus dialog whenever this list is there.
            bonus["REGULAR_LOGIN_BONUS_LIST"] = days.Select(day => day.AsReply()).ToArray();
        }
        bonus["REGULAR_LOGIN_BONUS_CONTINUE_DAY"] = logins.Day;
        bonus["SPECIAL_LOGIN_BONUS_CONTINUE_DAY"] = 0;
        call.Reply["FIRST_LOGIN_TODAY"] = isNewDay.AsFlag();
        call.Reply["ALL_LOGIN_BONUS"] = bonus;
        call.Reply["SPECIAL_LOGIN_BONUS_OPENNING"] = 0;
        call.Reply["CURRENT_SPECIAL_LOGIN_BONUS_ID"] = 0;
    }
}
