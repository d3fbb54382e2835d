/*
 * Pays a bought balance of opals out in daily portions through the present box, and describes the
 * portion in the reply. LastOpals keeps it to one portion a day, and an empty balance ends it.
 */
namespace Server.Features;

/// <summary>Gives the daily part of a pack of opals that was bought with money.</summary>
sealed class DailyOpalNews : IHomeNews
{
    const int OpalsPerDay = 5;

    public void Tell(Call call)
    {
        var logins = call.Player.Logins;
        if (!call.Player.SeesHomeNews() || logins.OpalsToCome == 0 || !call.Today.IsNewSince(logins.LastOpals))
            return;
        // The last portion is whatever is left: a balance of 12 gives 5, 5 and 2.
        var opals = Reward.Opals(Math.Min(OpalsPerDay, logins.OpalsToCome));
        logins.OpalsToCome -= opals.Amount;
        logins.OpalDays++;
        logins.LastOpals = call.Today;
        call.Player.Presents.Add(opals, PresentReason.Login, call.Now);
        call.Reply["LOGIN_BONUS_ID"] = 1;
        call.Reply["LOGIN_BONUS_DAYS"] = logins.OpalDays;
        call.Reply["LOGIN_BONUS_NAME"] = "VIPログインボーナス";
        call.Reply.With("LOGIN_BONUS_", opals);
        call.Reply["LOGIN_BONUS_EXP"] = 0;
        call.Reply["LOGIN_BONUS_SKILL_EXP"] = 0;
    }
}
