using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>A ticket or another thing that the player holds a number of.</summary>
public sealed class Item
{
    public const int SkillTicket = 101;

    [Range(1, 9999)]
    public required int Id { get; init; }

    public required string Name { get; init; }

    public required string Roma { get; init; }

    public required string Detail { get; init; }
}
