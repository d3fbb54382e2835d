namespace Plexon.Local;

/// <summary>When a document or a banner is out. Its day is that of what it tells, which may come again and again.</summary>
abstract record Posting
{
    /// <summary>The first opening. What is for newcomers has none: it opens when the player begins.</summary>
    public DateTime? Opened { get; init; }

    /// <summary>It opens again after so many weeks; 0: never.</summary>
    public int EveryWeeks { get; init; }

    /// <summary>The days for which it is out, the opening's included; 0: until it opens again.</summary>
    public int Days { get; init; }

    /// <summary>Only a player who has just begun sees it.</summary>
    public bool ForNewcomers { get; init; }

    /// <summary>The latest opening, or none if it isn't out.</summary>
    /// <param name="began">When the player began, if that is known.</param>
    public DateTime? OpeningAt(DateTime now, DateTime? began)
    {
        if ((ForNewcomers ? began : Opened) is not { } first || first > now)
            return null;
        var round = TimeSpan.FromDays(7 * EveryWeeks);
        var latest = EveryWeeks == 0 ? first : first + round * Math.Floor((now - first) / round);
        return Days > 0 && now >= latest.Date.AddDays(Days) ? null : latest;
    }
}
