using Studio.Building;

namespace Studio.Rooms;

/// <summary>The number of a piece of furniture: 50000 + 1000 × slot + set.</summary>
readonly record struct FurnitureNumber(int Slot, int Set)
{
    public const string Folder = "content/furniture/";

    public const int View = 1;
    public const int Wall = 2;
    public const int Right = 5;
    public const int Ornament = 8;

    /// <summary>What is seen through the window by day. The views belong to no set and have no icons.</summary>
    public static readonly FurnitureNumber DayView = new(View, 1);

    public string Path => $"{Folder}{this}.svg";

    public static FurnitureNumber Parse(string text) =>
        int.TryParse(text, out var number) && number is > 51000 and < 59000
            ? new FurnitureNumber(number / 1000 % 10, number % 1000)
            : throw new MistakeException(new Mistake($"{Folder}{text}.svg", 0, "should have a number like 54007"));

    public static IEnumerable<FurnitureNumber> PiecesOf(int set) =>
        Enumerable.Range(Wall, Ornament - Wall + 1).Select(slot => new FurnitureNumber(slot, set));

    /// <summary>The sets that have a wall.</summary>
    public static IEnumerable<int> SetsIn(FileStore store) =>
        Enumerable.Range(1, 999).Where(set => store.HashOf(new FurnitureNumber(Wall, set).Path) is not null);

    public override string ToString() => $"5{Slot}{Set:000}";
}
