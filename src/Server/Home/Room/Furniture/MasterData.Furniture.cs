namespace Server.Master;

public sealed partial class MasterData
{
    public IReadOnlyDictionary<int, Furniture> Furniture => field ??= ReadFurniture();

    public IReadOnlyDictionary<int, FurnitureSet> FurnitureSets =>
        field ??= ById(Open<FurnitureSet[]>("furniture-sets.json"), set => set.Id);

    SortedDictionary<int, Furniture> ReadFurniture()
    {
        var file = Open<Furniture[]>("furniture.json");
        // The picture's place in the room follows from the number alone.
        file.CheckAll<Furniture>(piece => piece.Id / 1000 == 50 + piece.Slot, ".slot", "the number names another slot");
        file.CheckAll<Furniture>(
            piece => piece.Set is not { } set || FurnitureSets.ContainsKey(set),
            ".set",
            "there is no such set"
        );
        foreach (var set in FurnitureSets.Keys)
        {
            var slots = file.Content.Where(piece => piece.Set == set).Select(piece => piece.Slot).Order();
            file.Check(
                slots.SequenceEqual(Enumerable.Range(2, 7)),
                "",
                $"set {set} has one piece for each of the slots 2 to 8"
            );
        }
        return ById(file, piece => piece.Id);
    }
}
