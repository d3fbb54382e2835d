using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>Something sweet for the characters in the room.</summary>
public sealed class Sweet
{
    [Range(1, 2)]
    public required int Id { get; init; }

    public required string Name { get; init; }

    /// <summary>The points that the character who eats it grows fonder by.</summary>
    [Range(1, 20_000)]
    public required int Intimacy { get; init; }

    [Range(1, 100)]
    public required int Satiety { get; init; }

    /// <summary>The coins that one costs.</summary>
    [Range(1, 1_000_000)]
    public required int Price { get; init; }

    /// <summary>The wait after giving one until the next can be given.</summary>
    [Range(0, 604_800)]
    public int RestSeconds { get; init; }

    public int RestLeft(DateTime given, DateTime now) =>
        Rests.SecondsLeft(given, TimeSpan.FromSeconds(RestSeconds), now);
}
