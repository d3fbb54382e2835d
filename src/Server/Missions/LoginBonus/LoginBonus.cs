using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>The rewards for coming to the home screen on a new day.</summary>
public sealed class LoginBonus
{
    /// <summary>One a day, and after the last the first again. The client has places for seven.</summary>
    [MinLength(7), MaxLength(7)]
    public required DayReward[] Regular { get; init; }

    /// <summary>Of those that are due, the first one begins.</summary>
    public required LoginCampaign[] Special { get; init; }

    public LoginCampaign? CampaignOf(int id) => Special.FirstOrDefault(campaign => campaign.Id == id);
}
