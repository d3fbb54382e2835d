using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>What life in the room gives and costs.</summary>
public sealed class RoomRules
{
    /// <summary>The intimacy points for a character's first stroke of a day.</summary>
    [Range(1, 20_000)]
    public required int StrokeIntimacy { get; init; }

    [Range(1, 1_000_000)]
    public required int MaxIntimacy { get; init; }

    /// <summary>For the first stroke of a day in a friend's room.</summary>
    public required DayReward FriendGift { get; init; }

    /// <summary>The opals for a gift that is left in a friend's room.</summary>
    [Range(1, 10_000)]
    public required int MysteryGiftPrice { get; init; }

    /// <summary>How many of these a player may send a day.</summary>
    [Range(1, 7)]
    public required int MysteryGiftsPerDay { get; init; }

    /// <summary>The served picture of who may be in one.</summary>
    public required string MysteryGiftPicture { get; init; }

    /// <summary>May come with the day's gift if a cake was given since the last one.</summary>
    public required DayReward CakeBonus { get; init; }

    [Range(0, 100)]
    public required int CakeBonusPercent { get; init; }
}
