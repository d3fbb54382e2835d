using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>What the characters in the room do next.</summary>
public sealed class Behaviour
{
    /// <summary>One row a personality, from personality 1.</summary>
    [MinLength(1)]
    public required Personality[] Personalities { get; init; }

    /// <summary>One row for every reaction to every mood.</summary>
    public required NextMood[] Next { get; init; }
}
