using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>A character of a prepared player. A level beyond the last one stands for the last.</summary>
public sealed class PreparedCharacter
{
    public required int Id { get; init; }

    /// <summary>
    /// The caps below this level are released; at a cap's own level the character waits for the release.
    /// </summary>
    [Range(1, int.MaxValue)]
    public int Level { get; init; } = 1;

    [Range(1, int.MaxValue)]
    public int SkillLevel { get; init; } = 1;

    [Range(1, int.MaxValue)]
    public int IntimacyLevel { get; init; } = 1;

    public static PreparedCharacter FullyGrown(int id) =>
        new()
        {
            Id = id,
            Level = int.MaxValue,
            SkillLevel = int.MaxValue,
            IntimacyLevel = int.MaxValue,
        };

    public OwnedCharacter ToOwned(MasterData master)
    {
        var owned = OwnedCharacter.AtLevel(Id, Level, master.Levels);
        owned.SkillExp = Levels.StartOf(master.SkillCurve(Id), SkillLevel);
        owned.Intimacy = Levels.StartOf(master.Levels.Intimacy, IntimacyLevel);
        return owned;
    }
}
