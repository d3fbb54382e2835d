namespace Server.Features;

/// <summary>What the home screen advertises.</summary>
public sealed class Home
{
    public required Banner[] Banners { get; init; }

    /// <summary>Characters of the gacha that visit the room now and then.</summary>
    public required int[] Featured { get; init; }
}
