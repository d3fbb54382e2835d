namespace Server.Features;

public sealed partial class PlayerRecord
{
    /// <summary>Whether the player gains by one more of a thing: not by furniture that is owned, nor by a full skill's character.</summary>
    /// <param name="onTheWay">How many the player is going to get anyway.</param>
    public bool HasUseFor(Reward thing, MasterData master, int onTheWay = 0) =>
        thing.Type switch
        {
            ObjectType.Character => UsefulCopiesOf(thing.Id, master) > onTheWay,
            ObjectType.Furniture => !Furniture.Contains(thing.Id) && onTheWay == 0,
            _ => true,
        };

    /// <summary>How many more copies of a character the player can get before its skill is full.</summary>
    public int UsefulCopiesOf(int character, MasterData master)
    {
        var owned = Find(character);
        var missingExp = (owned ?? new() { Id = character }).MissingSkillExp(master);
        var twins = (missingExp + SkillExpOfDuplicate - 1) / SkillExpOfDuplicate;
        return owned is null ? twins + 1 : twins;
    }
}
