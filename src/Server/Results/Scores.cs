namespace Server.Features;

/// <summary>The player's best plays, and the weekly scores of which the ranking is made.</summary>
public sealed record Scores
{
    public int MaxChain { get; set; }

    public int MaxCombo { get; set; }

    public int MaxCoins { get; set; }

    public int Plays { get; set; }

    public int Bombs { get; set; }

    public long Best { get; set; }

    /// <summary>The best score of the week that began on <see cref="Monday"/>.</summary>
    public long BestOfWeek { get; set; }

    public long BestOfLastWeek { get; set; }

    public DateOnly Monday { get; set; }

    /// <summary>The Monday of the week in which last week's ranking was shown and paid.</summary>
    public DateOnly RankingPaid { get; set; }

    /// <summary>
    /// The best score of the week that began on a Monday; 0 if that is neither of the two weeks that are kept.
    /// </summary>
    public long BestOf(DateOnly monday) =>
        monday == Monday ? BestOfWeek
        : monday.AddDays(7) == Monday ? BestOfLastWeek
        : 0;

    /// <summary>
    /// Begins a new week when the old one is over. If the clock goes back into the week before, as after a change of
    /// time zone, the later week goes on.
    /// </summary>
    public void BeginWeekIfDue(DateTime now)
    {
        var monday = Calendar.MondayOf(now);
        if (monday == Monday || monday.AddDays(7) == Monday)
            return;
        BestOfLastWeek = Monday.AddDays(7) == monday ? BestOfWeek : 0;
        BestOfWeek = 0;
        Monday = monday;
    }
}
