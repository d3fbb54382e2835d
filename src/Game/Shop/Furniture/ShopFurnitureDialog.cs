namespace Lumo;

/// <summary>Sells furniture piece by piece.</summary>
public sealed class ShopFurnitureDialog : BaseDialog
{
    public const string Path = "Screens/Shop/Dialogs/ShopFurnitureDialog";

    /// <param name="slot">Whose furniture is listed first.</param>
    public void Init(
        List<ShopFurnitureData> pieces,
        List<ShopFurnitureSetData> sets,
        FurnitureSlot slot,
        Action actionClose
    ) => NotBuilt.Warn();
}
