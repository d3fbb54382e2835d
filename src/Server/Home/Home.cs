using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>What the home screen shows beside the player's own things.</summary>
public sealed class Home
{
    public required Banner[] Banners { get; init; }

    /// <summary>Characters of the gacha that drop in now and then.</summary>
    public required int[] Featured { get; init; }

    /// <summary>The first character in the room brings one of these a day.</summary>
    [MinLength(1)]
    public required DayReward[] Gifts { get; init; }

    /// <summary>The rewards of the days on which the player comes back, in a circle. The client has places for seven.</summary>
    [MinLength(7), MaxLength(7)]
    public required DayReward[] LoginDays { get; init; }
}
