using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>A piece of furniture.</summary>
public sealed class Furniture
{
    [Range(1, 99_999)]
    public required int Id { get; init; }

    /// <summary>The one place in a room that it fits.</summary>
    [Range(1, 8)]
    public required int Slot { get; init; }

    public required string Name { get; init; }

    public required string Roma { get; init; }

    /// <summary>The number of its set; the background has none.</summary>
    public int? Set { get; init; }

    public required string Detail { get; init; }
}
