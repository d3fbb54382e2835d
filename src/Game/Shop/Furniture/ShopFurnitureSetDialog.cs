namespace Lumo;

/// <summary>Sells furniture in sets.</summary>
public sealed class ShopFurnitureSetDialog : BaseDialog
{
    public const string Path = "Screens/Shop/Dialogs/ShopFurnitureSetDialog";

    /// <param name="parentDialog">The shop below, which has the lists.</param>
    public void Init(ShopFurnitureDialog parentDialog, Action actionClose) => NotBuilt.Warn();
}
