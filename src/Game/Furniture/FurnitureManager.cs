using System.Numerics;

namespace Lumo;

/// <summary>Puts a room's furniture into its slots. Each scene that shows a room has one.</summary>
public sealed partial class FurnitureManager : Component
{
    /// <summary>In a layout, stands for the view that suits the time of day.</summary>
    public const int AutoChangeBGID = 51001;
    public const int AutoChangeBGIDNoon = 51001;
    public const int AutoChangeBGIDEvening = 51002;
    public const int AutoChangeBGIDNight = 51003;

    const int SlotCount = UserFurniturePositionData.SlotCount;

    static FurnitureManager? _inst;

    readonly SceneObject?[] _pieces = new SceneObject?[SlotCount + 1];
    readonly SpriteRenderer?[] _outlines = new SpriteRenderer?[SlotCount + 1];

    /// <summary>Loads may overlap and end in any order. Only the latest for a slot counts, and the latest layout.</summary>
    readonly AssetBundleLoadAssetOperation?[] _latestLoads = new AssetBundleLoadAssetOperation?[SlotCount + 1];
    int _layoutsBegun;

    /// <summary>None in a scene without a room.</summary>
    public static FurnitureManager? Inst => _inst.OrNone();

    /// <summary>The root of all that the room is made of.</summary>
    public SceneObject HomeRoom { get; set; } = null!;

    /// <summary>The parent of the view through the window.</summary>
    public SceneObject ViewRoot { get; set; } = null!;

    /// <summary>The parent of all other furniture. Screens that cover the room hide it.</summary>
    public SceneObject FurnitureRoot { get; set; } = null!;

    /// <summary>The layout of the friend's room that is shown.</summary>
    public UserFurniturePositionData? CurrentFriendFurniturePositionData { get; private set; }

    /// <summary>What that room has and the player hasn't. Whoever begins the visit fills it.</summary>
    public List<ShopFurnitureData> NewFurnitureList { get; set; } = [];

    static DataAdapter Data => Common.Inst.Data;

    /// <summary>What stands in a slot; none before its first load.</summary>
    public SceneObject? this[FurnitureSlot slot] => _pieces[(int)slot].OrNone();

    /// <summary>Shows the stored layout of one of the player's rooms.</summary>
    public Routine InitUserFurniture(int roomID, Action? callback = null) =>
        InitSpecificFurniture((Data.GetUserFurniturePositionData(roomID) ?? new()).FurnitureID, callback);

    public Routine InitFriendFurniture(RoomData roomData)
    {
        CurrentFriendFurniturePositionData = new() { FurnitureID = roomData.FurnitureID };
        return InitSpecificFurniture(roomData);
    }

    public Routine InitSpecificFurniture(RoomData roomData) => InitSpecificFurniture(roomData.FurnitureID);

    public Routine InitSpecificFurniture(int[] aryFurnitureID, Action? callback = null) =>
        Start(LoadResourceFromArray(aryFurnitureID, callback));

    /// <summary>Replaces the piece in one slot. If the new one can't be loaded, the old one stays.</summary>
    public Routine LoadResourceAsync(int positionID, int furnitureID) =>
        Start(LoadPiece((FurnitureSlot)positionID, ForTimeOfDay(furnitureID)));

    /// <summary>Shows the outlines of all pieces in a colour; a clear one hides them.</summary>
    public void SetOutlines(Color color)
    {
        foreach (var outline in _outlines)
        {
            if (!outline.Exists())
                continue;
            outline.Color = color;
            outline.Object.Active = color.A > 0;
        }
    }

    protected override void OnCreate()
    {
        if (SingleInstance.Register(ref _inst, this))
            PrizePicture.Register(ResourceManager.ObjectType.Furniture, LoadPrize);
    }

    static int ForTimeOfDay(int furnitureID) =>
        furnitureID != AutoChangeBGID
            ? furnitureID
            : Data.ServerDailyTimeZone switch
            {
                AppDefine.DailyTimeZone.EVENING => AutoChangeBGIDEvening,
                AppDefine.DailyTimeZone.NIGHT => AutoChangeBGIDNight,
                _ => AutoChangeBGIDNoon,
            };

    IEnumerator<Wait> LoadResourceFromArray(int[] layout, Action? callback)
    {
        Resources.FreeUnused();
        var number = ++_layoutsBegun;
        for (var slot = 1; slot <= SlotCount && number == _layoutsBegun; slot++)
            yield return LoadResourceAsync(slot, layout[slot]);
        callback?.Invoke();
    }

    IEnumerator<Wait> LoadPiece(FurnitureSlot slot, int furnitureID)
    {
        var name = $"furniture_{furnitureID:00000}";
        var load = _latestLoads[(int)slot] = AssetBundleManager.Instance.LoadAssetAsync<Template>(name, name);
        yield return load;
        if (load != _latestLoads[(int)slot])
            yield break;
        _latestLoads[(int)slot] = null;
        if (load.GetAsset<Template>() is { } template)
            Put(slot, template.Create(ParentFor(slot)));
        else
            Log.Error($"家具をロードできませんでした  ID:{furnitureID}");
    }

    SceneObject ParentFor(FurnitureSlot slot) =>
        slot switch
        {
            FurnitureSlot.RoomBG => ViewRoot,
            FurnitureSlot.Oenament => this[FurnitureSlot.FurnitureRight]?.Find("AttachPos") ?? FurnitureRoot,
            _ => FurnitureRoot,
        };

    void Put(FurnitureSlot slot, SceneObject piece)
    {
        piece.Name = $"{slot}";
        _outlines[(int)slot] = piece.Child("Rim")?.Get<SpriteRenderer>();
        // The ornament hangs below the piece at the right, and would be destroyed with it.
        if (slot == FurnitureSlot.FurnitureRight && this[FurnitureSlot.Oenament] is { } ornament)
        {
            ornament.SetParent(piece.Find("AttachPos") ?? piece);
            ornament.Place.LocalPosition = Vector3.Zero;
        }
        this[slot]?.Destroy();
        _pieces[(int)slot] = piece;
    }
}
