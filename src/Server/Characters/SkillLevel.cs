using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>A skill at one level: the points that fill its gauge, and the numbers that its script reads.</summary>
public sealed class SkillLevel
{
    [Range(1, 1000)]
    public required int Sp { get; init; }

    [MaxLength(3)]
    public int[] Args { get; init; } = [];

    public int Arg(int index) => index < Args.Length ? Args[index] : 0;
}
