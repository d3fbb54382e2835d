using Server.Features;

namespace Game.Tests;

/// <summary>Who goes into a play, and with what luck. The server makes the start record of it.</summary>
public sealed record PlaySetup
{
    /// <summary>The player's other characters: the first four that aren't the leader fill the board.</summary>
    static readonly int[] Friends = [1001, 1002, 1010, 1020, 1019];

    /// <summary>Two characters at level 1, and three kinds on the board that score nothing.</summary>
    public static PlaySetup NewAccount { get; } =
        new()
        {
            PlayerLevel = 1,
            Level = 1,
            Owned = 2,
        };

    public int Seed { get; init; } = 1;
    public int Leader { get; init; } = 1027;
    public int PlayerLevel { get; init; } = 20;

    /// <summary>The level of all characters.</summary>
    public int Level { get; init; } = 15;
    public int SkillLevel { get; init; } = 1;

    /// <summary>How many characters the player has, five at most.</summary>
    public int Owned { get; init; } = 5;

    /// <summary>A bit for each of <see cref="Boost.All"/>, the first in the lowest.</summary>
    public int Boosts { get; init; }

    internal PreparedPlayer Player =>
        new()
        {
            Name = "テスト",
            WasHomeToday = true,
            Level = PlayerLevel,
            Coins = 10_000,
            Characters =
            [
                .. Friends
                    .Prepend(Leader)
                    .Distinct()
                    .Take(Owned)
                    .Select(id => new PreparedCharacter
                    {
                        Id = id,
                        Level = Level,
                        SkillLevel = SkillLevel,
                    }),
            ],
        };
}
