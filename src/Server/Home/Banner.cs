using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>A picture in the room that leads to a screen.</summary>
public sealed class Banner
{
    [AllowedValues("event", "gacha")]
    public required string Leads { get; init; }

    public required string Picture { get; init; }

    /// <summary>The event in whose weeks it hangs; none for all weeks.</summary>
    public EventKind? Event { get; init; }
}
