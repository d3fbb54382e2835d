using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>Days of the week on which experience counts several times.</summary>
public sealed class Campaign
{
    public required DayOfWeek[] Days { get; init; }

    [Range(2, 9)]
    public required int Times { get; init; }

    /// <summary>1 outside the campaign.</summary>
    public int TimesOn(DateOnly day) => Days.Contains(day.DayOfWeek) ? Times : 1;
}
