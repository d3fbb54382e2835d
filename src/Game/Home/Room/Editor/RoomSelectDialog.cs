namespace Lumo;

/// <summary>The room's editor.</summary>
public sealed partial class RoomSelectDialog : BaseDialog
{
    public const string Path = "Screens/Furniture/Dialogs/RoomSelectDialog";
    public const int ROOM_MAX = 3;

    public Routine CloseDialog(bool isSaveFurniture) => Start(NotBuilt.Steps());

    public void GiveUpFurnitureEdit() => NotBuilt.Warn();

    public void OnButtonShopFurniture() => NotBuilt.Warn();

    public Routine OpenShopFurnitureDialog(Action? callback) => Start(NotBuilt.Steps());
}
