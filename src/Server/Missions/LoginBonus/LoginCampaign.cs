using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>A special login bonus: a reward for each of some days, on top of the regular one.</summary>
public sealed class LoginCampaign
{
    /// <summary>Also names the package with the campaign's pictures.</summary>
    [Range(1, 999)]
    public required int Id { get; init; }

    [MinLength(1)]
    public required DayReward[] Days { get; init; }
}
