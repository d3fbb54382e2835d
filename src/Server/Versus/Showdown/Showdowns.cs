using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>The showdowns between two teams. One runs in every other week, from Friday to Sunday.</summary>
public sealed class Showdowns
{
    const int WeeksApart = 2;
    const int DaysBeforeFriday = 4;

    /// <summary>They take turns.</summary>
    [MinLength(1)]
    public required ShowdownTheme[] Themes { get; init; }

    /// <summary>The rule as the player reads it.</summary>
    public required string Rule { get; init; }

    [Range(1, 1_000_000)]
    public required int ScorePerPoint { get; init; }

    /// <summary>The least and the most that a team has without the player.</summary>
    [MinLength(2), MaxLength(2)]
    public required int[] Crowd { get; init; }

    /// <summary>The least and the most by which the other team would win without the player.</summary>
    [MinLength(2), MaxLength(2)]
    public required int[] Lead { get; init; }

    public required Reward Reward { get; init; }

    public static DateTime EndOf(int week) => Calendar.StartOf(week + 1);

    /// <summary>The week whose showdown is running, or none.</summary>
    public static int? RunningWeek(DateTime now)
    {
        var week = Calendar.WeekOf(now);
        return week % WeeksApart == 0 && now >= Calendar.StartOf(week).AddDays(DaysBeforeFriday) ? week : null;
    }

    public ShowdownTheme ThemeOf(int week) => Themes[week / WeeksApart % Themes.Length];

    /// <summary>Both teams' points in the end. They are never equal.</summary>
    public (long Own, long Other) Totals(ShowdownSide side, int userId)
    {
        var crowd = Draw(Crowd, Chance.Of(side.Week));
        var lead = Draw(Lead, Chance.Of(side.Week, userId));
        return (crowd + side.Points, crowd + lead + (side.Points == lead ? 1 : 0));
    }

    static long Draw(int[] range, double chance) => (long)double.Lerp(range[0], range[1], chance);
}
