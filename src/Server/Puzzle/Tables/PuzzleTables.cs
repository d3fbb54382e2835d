using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>How a play is tuned and what it pays; content/master/puzzle.json explains each table.</summary>
public sealed class PuzzleTables
{
    public required string BaseScript { get; init; }

    public required ScoreRatios Score { get; init; }

    public required ValuesByCount Fuses { get; init; }

    public required ValuesByCount UnionFuseBonus { get; init; }

    public required ValuesByCount ComboTimes { get; init; }

    public required ValuesByCount UnionCoins { get; init; }

    public required ValuesByCount ExplodeCoins { get; init; }

    public required BoardItem[] Items { get; init; }

    [Length(BoostOffer.Count, BoostOffer.Count)]
    public required BoostOffer[] Boosts { get; init; }

    public required string CheerNearRecord { get; init; }

    public required string CheerPastRecord { get; init; }

    public required LevelGains Level { get; init; }

    public required Campaign PlayerExpCampaign { get; init; }

    public required Campaign CharacterExpCampaign { get; init; }
}
