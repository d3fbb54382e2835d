namespace Server.Features;

public sealed partial class PlayerRecord
{
    /// <summary>The skill experience that an owned character gains when the player gets it once more.</summary>
    const int SkillExpOfDuplicate = 10;

    public List<OwnedCharacter> Characters { get; set; } = [];

    /// <summary>The id of an owned character.</summary>
    public int Leader { get; set; }

    /// <summary>The id of another owned character, or 0.</summary>
    public int Companion { get; set; }

    public OwnedCharacter? Find(int character) => Characters.Find(owned => owned.Id == character);

    void ReceiveCharacter(int id, int amount, MasterData master)
    {
        var owned = Find(id);
        if (owned is null)
        {
            owned = new() { Id = id, IsNew = true };
            Characters.Add(owned);
            amount--;
        }
        owned.GrowSkill(amount * SkillExpOfDuplicate, master);
    }
}
