using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>The skill that a leader fires when its gauge is full.</summary>
public sealed class ActiveSkill
{
    [Range(1, 9999)]
    public required int Id { get; init; }

    /// <summary>What it does; {0} to {2} stand for the numbers of the level.</summary>
    public required string Detail { get; init; }

    /// <summary>The file in content/master/scripts that does it.</summary>
    public required string Script { get; init; }

    /// <summary>It fires by itself, without a tap.</summary>
    public bool Auto { get; init; }

    /// <summary>One row a skill level, from level 1.</summary>
    [MinLength(1)]
    public required SkillLevel[] Levels { get; init; }
}
