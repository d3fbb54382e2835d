namespace Server.Master;

/// <summary>What the home screen shows beside the player's own things.</summary>
public sealed class Home
{
    public required Banner[] Banners { get; init; }

    /// <summary>Characters of the gacha that drop in now and then.</summary>
    public required int[] Featured { get; init; }

    /// <summary>The first character in the room brings one of these a day.</summary>
    public required DayReward[] Gifts { get; init; }

    /// <summary>The rewards of the days on which the player comes back, in a circle.</summary>
    public required DayReward[] LoginDays { get; init; }
}
