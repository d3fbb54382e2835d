using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>The gacha's boxes and rules.</summary>
public sealed class Gacha
{
    /// <summary>So many of the first draws from a full box are characters that the player lacks, while it has any.</summary>
    [Range(0, 100)]
    public required int NewFacesFirst { get; init; }

    /// <summary>How many characters a multiple draw takes.</summary>
    [Range(2, 10)]
    public required int MultiAmount { get; init; }

    /// <summary>The boxes that are always there. Their ids count from 1, and records name them by these.</summary>
    [MinLength(2)]
    public required GachaLineup[] Boxes { get; init; }

    /// <summary>The pickup box of each of the calendar's turns.</summary>
    [Length(Calendar.Turns, Calendar.Turns)]
    public required GachaLineup[] Pickups { get; init; }

    /// <summary>What each featured character says.</summary>
    public required Dictionary<int, string> Greetings { get; init; }
}
