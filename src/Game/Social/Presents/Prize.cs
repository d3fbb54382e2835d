namespace Lumo;

/// <summary>So many of a thing that the player has just got.</summary>
public readonly record struct Prize(int ObjectType, int ObjectID, int Amount)
{
    /// <summary>What some of a present brings: the thing itself, and a heart's bonus.</summary>
    public static IEnumerable<Prize> Of(PresentData present, int amount)
    {
        yield return present.ObjectType is ResourceManager.ObjectType.Beg or ResourceManager.ObjectType.BegReply
            ? new(ResourceManager.ObjectType.AP, 0, amount)
            : new(present.ObjectType, present.ObjectID, amount);
        if (present.BonusEnd is not null)
            yield return new(ResourceManager.ObjectType.SecondCoin, 0, present.BonusCoin);
    }

    /// <summary>What has left the box between two of its listings, each thing summed up.</summary>
    public static Prize[] Between(List<PresentData> before, List<PresentData> after) =>
        [
            .. before
                .Select(present =>
                    (
                        Present: present,
                        Taken: present.Amount - (after.Find(left => left.ManageID == present.ManageID)?.Amount ?? 0)
                    )
                )
                .Where(static change => change.Taken > 0)
                .SelectMany(static change => Of(change.Present, change.Taken))
                .GroupBy(static prize => (prize.ObjectType, prize.ObjectID))
                .OrderBy(static alike => alike.Key)
                .Select(static alike => alike.First() with { Amount = alike.Sum(static prize => prize.Amount) }),
        ];
}
