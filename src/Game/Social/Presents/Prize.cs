namespace Lumo;

/// <summary>So many of a thing that the player has just got.</summary>
public readonly record struct Prize(int ObjectType, int ObjectID, int Amount)
{
    public static Prize Read(DBResult row)
    {
        var (type, id, amount) = row.GetReward();
        return new(type, id, amount);
    }
}
