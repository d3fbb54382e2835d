namespace Server.Features;

/// <summary>The days on which the player came to the home screen, as far as rewards go.</summary>
public sealed class LoginDays
{
    public DateOnly Last { get; set; }

    /// <summary>The day reached in the cycle of regular rewards, from 1.</summary>
    public int Day { get; set; }

    /// <summary>The campaign whose rewards the player is collecting, and the day reached in it.</summary>
    public int Campaign { get; set; }

    public int CampaignDay { get; set; }

    /// <summary>The campaign for new players has begun.</summary>
    public bool IsWelcomed { get; set; }

    /// <summary>The calendar's round in which a returning campaign last began.</summary>
    public int? CampaignRound { get; set; }

    /// <summary>Opals of a bought daily pack that are still to come, and the day on which the last ones came.</summary>
    public int OpalsToCome { get; set; }

    public int OpalDays { get; set; }

    public DateOnly LastOpals { get; set; }

    /// <summary>Goes on to the next day of the player's campaign, or to the first of another. None if none is due.</summary>
    public LoginCampaign? AdvanceCampaign(LoginBonus table, int week)
    {
        var campaign = table.CampaignOf(Campaign);
        if (campaign is null || !GoesOn(campaign, week))
        {
            campaign = table.Special.FirstOrDefault(next => IsDue(next, week));
            (Campaign, CampaignDay) = (campaign?.Id ?? 0, 0);
        }
        if (campaign is null)
            return null;
        CampaignDay++;
        IsWelcomed = true;
        if (!campaign.IsWelcome)
            CampaignRound = Calendar.RoundOf(week);
        return campaign;
    }

    bool GoesOn(LoginCampaign campaign, int week) =>
        CampaignDay < campaign.Days.Length
        && (campaign.IsWelcome || (campaign.RunsIn(week) && CampaignRound == Calendar.RoundOf(week)));

    bool IsDue(LoginCampaign campaign, int week) =>
        campaign.IsWelcome ? !IsWelcomed : campaign.RunsIn(week) && CampaignRound != Calendar.RoundOf(week);
}
