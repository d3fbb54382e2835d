namespace Lumo;

/// <summary>Asks whether to buy the furniture that a copy of a friend's room needs.</summary>
public sealed class FurnitureCopyListDialog : BaseDialog
{
    public const string PATH = "Screens/FriendRoom/Dialogs/FurnitureCopyListDialog";

    /// <summary>The template of a piece's line.</summary>
    public Template Row { get; set; } = null!;

    /// <summary>Shows one warning at most: that of furniture which is not sold goes first.</summary>
    /// <param name="list">Pieces whose icons are loaded.</param>
    public void SetContent(List<ShopFurnitureData> list, int price, bool containsNoSaleFurniture, bool canNotBuyAll)
    {
        _window.Need("TextImage1").Active = canNotBuyAll && !containsNoSaleFurniture;
        _window.Need("TextImage2").Active = containsNoSaleFurniture;
        _window.Need<Label>("TextPrice").Text = $"{price}";
        foreach (var piece in list)
        {
            var row = Row.Create(_window.Need("List"));
            row.Need<Label>("ListText").Text = piece.Name;
            row.Need<Label>("ListPrice").Text = $"{piece.Price}";
            FurnitureManager.Inst!.ShowIcon(row.Need<Image>("Icon"), piece.ID, FurnitureManager.SpriteType.Icon);
        }
    }
}
