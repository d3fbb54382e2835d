namespace Lumo;

/// <summary>Sells furniture piece by piece, for one slot of the room at a time.</summary>
public sealed class ShopFurnitureDialog : FurnitureShopDialog
{
    public const string PATH = "Screens/Shop/Dialogs/ShopFurnitureDialog";

    static readonly Dictionary<FurnitureSlot, string> Tabs = new()
    {
        [FurnitureSlot.Wall] = "ButtonWall",
        [FurnitureSlot.WallDecoration] = "ButtonWallDecoration",
        [FurnitureSlot.FurnitureLeft] = "ButtonFurnitureLeft",
        [FurnitureSlot.FurnitureRight] = "ButtonFurnitureRight",
        [FurnitureSlot.Floor] = "ButtonFloor",
        [FurnitureSlot.Carpet] = "ButtonCarpet",
        [FurnitureSlot.Oenament] = "ButtonOrnament",
    };

    List<ShopFurnitureData> _pieces = [];
    FurnitureSlot _selectedFurnitureType;

    /// <summary>Shows three of the tabs, and moves by one.</summary>
    public PagingScrollRect TabPager { get; set; } = null!;

    /// <summary>Kept for the shop of sets, which opens above this one.</summary>
    public List<ShopFurnitureSetData> Sets { get; set; } = [];

    /// <summary>The icons of pieces and sets have to be loaded.</summary>
    public void InitData(List<ShopFurnitureData> pieces, List<ShopFurnitureSetData> sets, Action actionClose)
    {
        (_pieces, Sets, ActionClose) = (pieces, sets, actionClose);
        foreach (var (slot, name) in Tabs)
        {
            var tab = Object.Need<Toggle>(name);
            if (pieces.Find(piece => piece.PositionID == (int)slot) is { } sample)
                FurnitureManager.Inst!.ShowIcon(
                    tab.Object.Need<Image>("Sample"),
                    sample.ID,
                    FurnitureManager.SpriteType.Icon
                );
            tab.Changed.Add(isOn =>
            {
                if (isOn)
                    ListSlot(slot);
            });
        }
        Object.Need<Toggle>(Tabs[FurnitureSlot.Wall]).IsOn = true;
    }

    public override void UpdateFurnitureData(List<ShopFurnitureData> pieces, List<ShopFurnitureSetData> sets)
    {
        _pieces = pieces;
        ListSlot(_selectedFurnitureType);
    }

    public void OnButtonFurniturePositionIncrement() => TabPager.MoveNext();

    public void OnButtonFurniturePositionDecrement() => TabPager.MovePrev();

    protected override void Describe(FurnitureOffer offer)
    {
        Object.Need<Label>("TextSetName").Text = offer.SetName;
        Object.Need<Label>("TextDetail").Text = offer.Detail;
    }

    /// <summary>What the player owns comes last.</summary>
    void ListSlot(FurnitureSlot slot)
    {
        _selectedFurnitureType = slot;
        SoundManager.Inst.PlaySE(AppDefine.SE.DICISION);
        SetupScrollView(
            from piece in _pieces
            where piece.PositionID == (int)slot && piece.Gotten is 0 or 1
            orderby piece.Gotten
            select new FurnitureOffer(piece.ID, piece.Name, piece.Price, piece.Gotten == 1, piece.Detail, piece.SetName)
        );
    }
}
