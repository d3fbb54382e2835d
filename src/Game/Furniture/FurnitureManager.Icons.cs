namespace Lumo;

public sealed partial class FurnitureManager
{
    /// <summary>The views through the window, which have no icons.</summary>
    const int FirstViewID = 51000;
    const int LastViewID = 51999;

    readonly Dictionary<string, Sprite> _furnitureSprites = [];

    public enum SpriteType
    {
        /// <summary>Small, for lists.</summary>
        Icon = 0,

        /// <summary>Large, for a piece that is shown alone.</summary>
        UI = 1,
    }

    public Routine LoadIconAsync(int furnitureID, SpriteType size) => Start(LoadIcon(furnitureID, size));

    public Routine LoadIconAsync(IEnumerable<UserFurnitureData> pieces) =>
        LoadIconAsync(pieces.Select(static piece => piece.FurnitureID));

    /// <summary>Loads both sizes for each piece or set.</summary>
    public Routine LoadIconAsync(IEnumerable<int> furnitureIDs) => Start(LoadIcons([.. furnitureIDs]));

    /// <summary>An icon that has been loaded, or none.</summary>
    public Sprite? GetIcon(string name) => _furnitureSprites.GetValueOrDefault(name);

    public Sprite? GetIcon(int furnitureID, SpriteType size) => GetIcon(IconName(furnitureID, size));

    /// <summary>An image whose icon has not been loaded keeps its sprite.</summary>
    public void ShowIcon(Image image, int furnitureID, SpriteType size) =>
        image.Sprite = GetIcon(furnitureID, size) ?? image.Sprite;

    public void UnloadIcons() => _furnitureSprites.Clear();

    static (Routine, Func<Sprite?>)? LoadPrize(int furnitureID, bool isSmall)
    {
        var size = isSmall ? SpriteType.Icon : SpriteType.UI;
        return Inst is { } furniture
            ? (furniture.LoadIconAsync(furnitureID, size), () => furniture.GetIcon(furnitureID, size))
            : null;
    }

    static string IconName(int furnitureID, SpriteType size) =>
        $"{(size == SpriteType.Icon ? "icon" : "ui")}_furniture_{furnitureID}";

    IEnumerator<Wait> LoadIcons(int[] furnitureIDs)
    {
        // All are begun at once: one after the other, a large collection would hold up every return home.
        var loads = furnitureIDs
            .SelectMany(id => Enum.GetValues<SpriteType>().Select(size => LoadIconAsync(id, size)))
            .ToList();
        foreach (var load in loads)
            yield return load;
    }

    IEnumerator<Wait> LoadIcon(int furnitureID, SpriteType size)
    {
        var name = IconName(furnitureID, size);
        if (furnitureID is >= FirstViewID and <= LastViewID || _furnitureSprites.ContainsKey(name))
            yield break;
        var load = AssetBundleManager.Instance.LoadAssetAsync<Sprite>($"icon_furniture_{furnitureID}", name);
        yield return load;
        if (load.GetAsset<Sprite>() is { } icon)
            _furnitureSprites.TryAdd(name, icon);
    }
}
