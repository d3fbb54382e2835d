using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>What a character adds while it is the player's companion.</summary>
public sealed class PassiveSkill
{
    [Range(1, 9999)]
    public required int Id { get; init; }

    public required string Detail { get; init; }

    public required PassiveWhen When { get; init; }

    public required PassiveWhat What { get; init; }

    [Range(0, 1_000_000)]
    public int Add { get; init; }

    /// <summary>In thousandths.</summary>
    [Range(0, 10_000)]
    public int Ratio { get; init; }
}
