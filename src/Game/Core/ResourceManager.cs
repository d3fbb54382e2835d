namespace Lumo;

/// <summary>The pictures that every screen shares: button faces, parts of dialogs, icons.</summary>
public sealed class ResourceManager : Component
{
    static readonly string[] Sheets =
    [
        "Buttons/Textures/ui_button",
        "Dialogs/Textures/ui_dialog",
        "Icons/Textures/icon",
    ];

    static ResourceManager? _inst;

    readonly Dictionary<string, Sprite> _sprites = [];

    /// <summary>How large an icon is wanted.</summary>
    public enum Size
    {
        SS = 0,
        S = 1,
        M = 2,
        L = 3,
    }

    public static ResourceManager Inst => Manager.Find(ref _inst);

    public bool Initialized { get; private set; }

    /// <summary>A picture by its exact name, or none. One that isn't shared loads its feature's sheet.</summary>
    public Sprite? GetSprite(string spriteName) =>
        _sprites.GetValueOrDefault(spriteName) ?? Resources.Load<Sprite>(spriteName);

    public Sprite? GetIcon(string name) => GetSprite(name);

    /// <summary>The icon of something that a player can be given, or none.</summary>
    public Sprite? GetIcon(int objectType, int objectID, Size size)
    {
        var suffix = Enum.IsDefined(size) ? "_" + size.ToString().ToLowerInvariant() : "";
        return IconName(objectType, objectID) is { } name ? GetSprite(name + suffix) : null;
    }

    protected override void OnStart()
    {
        LoadSprite();
        Initialized = true;
    }

    /// <summary>Indexes the sheets' sprites by name. If two have the same name, the first one counts.</summary>
    void LoadSprite()
    {
        foreach (var sheet in Sheets)
        {
            foreach (var sprite in Resources.Load<SpriteSheet>(sheet)?.Sprites ?? [])
                _sprites.TryAdd(sprite.Name, sprite);
        }
    }

    static string? IconName(int objectType, int objectID) =>
        objectType switch
        {
            ObjectType.FirstCoin => "icon_first_coin",
            ObjectType.SecondCoin => "icon_second_coin",
            ObjectType.AP or ObjectType.Beg or ObjectType.BegReply => "icon_heart",
            ObjectType.Furniture => "icon_furniture",
            ObjectType.Item => objectID is >= 201 and <= 206 or >= 101 and <= 103 ? $"icon_item_{objectID}" : null,
            ObjectType.Sweets => objectID switch
            {
                AppDefine.SWEETS_CANDY_ID => "icon_candy",
                AppDefine.SWEETS_CAKE_ID => "icon_cake",
                _ => null,
            },
            _ => "icon_present",
        };

    /// <summary>The kinds of things that rewards, presents and gifts can be.</summary>
    public static class ObjectType
    {
        public const int FirstCoin = 1;
        public const int SecondCoin = 2;
        public const int AP = 3;
        public const int Character = 4;
        public const int Furniture = 5;
        public const int Item = 6;
        public const int GachaPoint = 7;
        public const int Beg = 8;
        public const int Sweets = 9;
        public const int Mystery = 10;
        public const int BegReply = 11;
    }
}
