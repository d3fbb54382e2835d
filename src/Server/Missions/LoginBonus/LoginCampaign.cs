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

    /// <summary>The weeks of each round in which it runs, from 0. Without any it is a new player's welcome.</summary>
    public int[] Weeks { get; init; } = [];

    public bool IsWelcome => Weeks.Length == 0;

    public bool RunsIn(int week) => Weeks.Contains(Calendar.PlaceInRound(week));
}
