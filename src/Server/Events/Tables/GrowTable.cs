using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>The event of the guest.</summary>
public sealed class GrowTable
{
    /// <summary>The page has five places for them.</summary>
    [Range(1, 5)]
    public required int StarsPerLevel { get; init; }

    /// <summary>The furniture in the first slot of the guest's room, which no set has.</summary>
    public required int Background { get; init; }

    /// <summary>One for each level after the first.</summary>
    [MinLength(1)]
    public required EventPrize[] Prizes { get; init; }

    public int Stars => StarsPerLevel * Prizes.Length;
}
