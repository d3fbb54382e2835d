namespace Lumo;

/// <summary>Shows one piece that the player owns: its picture, its name, its set and its description.</summary>
public sealed class FurnitureDetailDialog : BaseDialog
{
    public const string PATH = "Screens/Furniture/Dialogs/FurnitureDetailDialog";

    public void SetFurnitureID(int furnitureID)
    {
        var piece = Common.Inst.Data.GetUserFurnitureData(furnitureID) ?? new();
        _window.Need<Label>("TextName").Text = piece.Name;
        _window.Need<Label>("TextSetName").Text = piece.SetName;
        _window.Need<Label>("TextDetail").Text = piece.Detail;
        var picture = _window.Need<Image>("ImageFurniture");
        picture.Sprite = FurnitureManager.Inst?.GetIcon(furnitureID, FurnitureManager.SpriteType.UI);
        picture.Object.Active = picture.Sprite is not null;
        picture.SetNativeSize();
    }
}
