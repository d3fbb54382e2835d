using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>One むにょら, as content/master/characters describes it.</summary>
public sealed class Character
{
    /// <summary>Players' records name the character by this number, so it never changes.</summary>
    [Range(1001, 7999)]
    public required int Id { get; init; }

    public required string Name { get; init; }

    public required string Roma { get; init; }

    public required string Detail { get; init; }

    /// <summary>The body type, "A" to "D".</summary>
    [AllowedValues("A", "B", "C", "D")]
    public required string Body { get; init; }

    /// <summary>The model's size in per cent.</summary>
    [Range(50, 200)]
    public int Scale { get; init; } = 100;

    public required Colours Colours { get; init; }

    /// <summary>A row of the behaviour table, from 1.</summary>
    [Range(1, 99)]
    public required int Personality { get; init; }

    /// <summary>How often it does something else than its personality says, in per cent.</summary>
    [Range(0, 100)]
    public required int Whim { get; init; }

    [Range(1, 99)]
    public required int Voice { get; init; }

    /// <summary>What its piece scores at level 1, and how much more with each level.</summary>
    [Range(1, 10_000)]
    public required int Point { get; init; }

    [Range(0, 1_000)]
    public required int PointPerLevel { get; init; }

    /// <summary>The weight with which its piece is drawn.</summary>
    [Range(1, 10_000)]
    public int CreateRatio { get; init; } = 1000;

    /// <summary>The file in content/master/scripts that tells what its piece does unlike all others, if anything.</summary>
    public string? Script { get; init; }

    /// <summary>The number of its skill in content/master/skills.json.</summary>
    public required int Skill { get; init; }

    public required PassiveSkill Passive { get; init; }

    /// <summary>Lists show the character from this day on.</summary>
    public DateOnly From { get; init; } = new(2024, 1, 1);

    public int PointAt(int level) => Point + PointPerLevel * (level - 1);
}
