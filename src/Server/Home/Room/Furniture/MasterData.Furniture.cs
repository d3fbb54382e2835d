namespace Server.Master;

public sealed partial class MasterData
{
    public IReadOnlyDictionary<int, Furniture> Furniture => field ??= ReadFurniture();

    public IReadOnlyDictionary<int, FurnitureSet> FurnitureSets =>
        field ??= ById(Open<FurnitureSet[]>("furniture-sets.json"), set => set.Id);

    public FurnitureSet? SetOf(Furniture piece) => piece.Set is { } set ? FurnitureSets[set] : null;

    /// <summary>Slot by slot; empty for a number that no set has.</summary>
    public Furniture[] PiecesOf(int set) => [.. Furniture.Values.Where(piece => piece.Set == set)];

    /// <summary>Whether each number, from slot 1 on, is 0 or a piece that fits its slot.</summary>
    public bool IsLayout(int[] pieces) =>
        pieces
            .Index()
            .All(place => place.Item == 0 || Furniture.GetValueOrDefault(place.Item)?.Slot == place.Index + 1);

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
