using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>What follows, by weight: one mood mostly, the others share what is left.</summary>
public sealed class NextMood
{
    public required Reaction Reaction { get; init; }

    /// <summary>The own mood for a normal reaction, else that of the other character.</summary>
    public required Mood After { get; init; }

    public required Mood Mostly { get; init; }

    /// <summary>The weight of the main mood in per cent, before the character's whim is taken off.</summary>
    [Range(40, 80)]
    public required int Weight { get; init; }

    [MinLength(1)]
    public required Mood[] Else { get; init; }

    /// <summary>One of the others is to think again, as if alone.</summary>
    public bool OrOwnWay { get; init; }
}
