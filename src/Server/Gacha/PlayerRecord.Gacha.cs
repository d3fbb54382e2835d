namespace Server.Features;

public sealed partial class PlayerRecord
{
    public int GachaPoints { get; set; }

    public List<GachaBox> GachaBoxes { get; set; } = [];

    /// <summary>How many more copies of a character the player can get before its skill is full.</summary>
    public int UsefulCopiesOf(int character, MasterData master)
    {
        var owned = Find(character);
        var missingExp = (owned ?? new() { Id = character }).MissingSkillExp(master);
        var twins = (missingExp + SkillExpOfDuplicate - 1) / SkillExpOfDuplicate;
        return owned is null ? twins + 1 : twins;
    }
}
