using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>The weights of a character's next mood: one main mood, and side moods that share the rest.</summary>
public sealed class NextMood
{
    public required Reaction Reaction { get; init; }

    /// <summary>The own mood for a normal reaction, else that of the other character.</summary>
    public required Mood After { get; init; }

    public required Mood Mostly { get; init; }

    /// <summary>The weight of the main mood in per cent, before the character's whim is taken off.</summary>
    [Range(40, 100)]
    public required int Weight { get; init; }

    [MinLength(1)]
    public required Mood[] Else { get; init; }

    /// <summary>One more side choice is to draw again from the row for a character that is alone.</summary>
    public bool OrOwnWay { get; init; }
}
