using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>A kind of key, as a piece on the board.</summary>
public sealed class BossKey
{
    [Range(8000, 8999)]
    public required int Id { get; init; }

    public required string Name { get; init; }

    /// <summary>How many of 60,000 pieces that fall into the inner columns are this key.</summary>
    [Range(1, 20_000)]
    public required int Weight { get; init; }
}
