namespace Server.Features;

/// <summary>Gives the rewards for the day's first visit to the home screen: the regular one, and a campaign's.</summary>
sealed class LoginBonusNews : IHomeNews
{
    public void Tell(Call call)
    {
        var (table, logins) = (call.Master.LoginBonus, call.Player.Logins);
        var isNewDay = call.Player.SeesHomeNews() && call.Today.IsNewSince(logins.Last);
        // The client shows a card whenever its list is there.
        var cards = new Reply();
        if (isNewDay)
        {
            var isFirstDay = logins.Last == default;
            logins.Last = call.Today;
            logins.Day = logins.Day % table.Regular.Length + 1;
            cards["REGULAR_LOGIN_BONUS_LIST"] = Give(call, table.Regular, logins.Day, PresentReason.RegularLogin);
            if (logins.AdvanceCampaign(table, Calendar.WeekOf(call.Now)) is { Days: var days })
            {
                var campaign = Give(call, days, logins.CampaignDay, PresentReason.SpecialLogin);
                // One card is enough for the first day. The other reward lies in the box all the same.
                if (!isFirstDay)
                    cards["SPECIAL_LOGIN_BONUS_LIST"] = campaign;
            }
        }
        cards["REGULAR_LOGIN_BONUS_CONTINUE_DAY"] = logins.Day;
        cards["SPECIAL_LOGIN_BONUS_CONTINUE_DAY"] = logins.CampaignDay;
        call.Reply["FIRST_LOGIN_TODAY"] = isNewDay.AsFlag();
        call.Reply["ALL_LOGIN_BONUS"] = cards;
        call.Reply["SPECIAL_LOGIN_BONUS_OPENNING"] = (logins.Campaign != 0).AsFlag();
        call.Reply["CURRENT_SPECIAL_LOGIN_BONUS_ID"] = logins.Campaign;
    }

    /// <summary>Puts a day's reward into the present box, and describes the whole card.</summary>
    static Reply[] Give(Call call, DayReward[] days, int today, PresentReason reason)
    {
        call.Player.Presents.Add(days[today - 1].Reward, reason, call.Now);
        return [.. days.Select(day => day.AsReply())];
    }
}
