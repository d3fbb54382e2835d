namespace Lumo;

/// <summary>Sells furniture in sets, each for the price of the pieces that the player still lacks.</summary>
public sealed class ShopFurnitureSetDialog : FurnitureShopDialog
{
    public const string PATH = "Screens/Shop/Dialogs/ShopFurnitureSetDialog";

    ShopFurnitureDialog _parentDialog = null!;

    /// <param name="parentDialog">The shop below, which keeps the lists.</param>
    public void InitData(ShopFurnitureDialog parentDialog, Action actionClose)
    {
        (_parentDialog, ActionClose) = (parentDialog, actionClose);
        ListSets();
    }

    public override void UpdateFurnitureData(List<ShopFurnitureData> pieces, List<ShopFurnitureSetData> sets)
    {
        _parentDialog.Sets = sets;
        _parentDialog.UpdateFurnitureData(pieces, sets);
        ListSets();
    }

    public void ListSets() => SetupScrollView(_parentDialog.Sets.Select(OfferOf));

    protected override void Describe(FurnitureOffer offer) => Object.Need<Label>("TextContent").Text = offer.Detail;

    static FurnitureOffer OfferOf(ShopFurnitureSetData set)
    {
        var price = set.ContentList.Where(static piece => !IsOwned(piece)).Sum(static piece => piece.Price);
        var lines = set.ContentList.Select(static piece =>
            IsOwned(piece) ? $"<color=#00000050>{piece.Name}</color>" : piece.Name
        );
        return new(set.ID, set.Name, price, IsSoldOut: price < 1, string.Join('\n', lines));
    }

    static bool IsOwned(ShopFurnitureSetData.ContentData piece) =>
        Common.Inst.Data.GetUserFurnitureData(piece.ID) is not null;
}
