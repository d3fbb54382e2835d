using System.Numerics;
using static Lumo.AppDefine;

namespace Lumo;

public sealed partial class RoomSelectDialog
{
    const string FurniturePage = "Screens/Furniture/Images/UnderImage";
    const string FurnitureEntry = "Screens/Furniture/Buttons/FurnitureButton";
    const int EntriesPerPage = 4;

    /// <summary>The slot whose furniture the list shows; none while it shows the rooms.</summary>
    FurnitureSlot _selectedFurnitureType;

    /// <summary>The frame around the entry of the piece that stands in the slot.</summary>
    SceneObject? _marker;

    /// <summary>The slot of the piece that is seen at a point of the screen.</summary>
    static FurnitureSlot SlotAt(Vector2 point)
    {
        foreach (var hit in Physics.CastAll(Home.RoomController.RoomCamera.RayThrough(point), Layer.Room))
        {
            if (Enum.TryParse<FurnitureSlot>(hit.Object.Name, out var slot) && slot >= FurnitureSlot.Wall)
            {
                if (slot != FurnitureSlot.Carpet || IsWithinOval(hit))
                    return slot;
            }
        }
        return FurnitureSlot.None;
    }

    /// <summary>A carpet's box covers nearly all the floor that the editor shows, so its corners count as floor.</summary>
    static bool IsWithinOval(RayHit hit)
    {
        var box = (BoxCollider)hit.Collider;
        var share = (box.Place.FromWorldPoint(hit.Point) - box.Center) / (box.Size / 2);
        return share.X * share.X + share.Y * share.Y <= 1;
    }

    void OnTouchBegan(MultiTouchController.TouchInfo info, Touch touch)
    {
        var slot = SlotAt(info.LastPos);
        if (_isEnd || IsLockedRoomSelected || slot == FurnitureSlot.None)
            return;
        if (_isRoomTutorial)
        {
            slot = FurnitureSlot.Carpet;
            Home.TutorialManager.OnTapCarpet();
        }
        SoundManager.Inst.PlaySE(SE.DICISION);
        Select(slot);
        Wobble(slot);
        ModeMessage.Text = "家具選択中";
        TextMessage.Hide();
        SetCenter(new(ButtonName.CenterRoomSelect, ReturnRoomSelectMode));
        Rebuild(AddFurniturePages, page: 0);
    }

    void AddFurniturePages(SceneObject content)
    {
        _marker = null;
        var pieces = Data.UserFurnitureDataList.Where(piece => piece.PositionID == (int)_selectedFurnitureType);
        foreach (var onPage in pieces.Chunk(EntriesPerPage))
        {
            var page = Template.Load(FurniturePage)!.Create(content);
            foreach (var (index, piece) in onPage.Index())
                AddEntry(page.Need($"Furniture{index}"), piece);
        }
    }

    void AddEntry(SceneObject place, UserFurnitureData piece)
    {
        var entry = Template.Load(FurnitureEntry)!.Create(place);
        var button = entry.Need("Button");
        button.Name = $"Button{piece.FurnitureID}";
        Furniture.ShowIcon(button.Need<Image>("ImageFurniture"), piece.FurnitureID, FurnitureManager.SpriteType.Icon);
        entry.Need("ImageNew").Active = piece.IsNew;
        if (piece.FurnitureID == SelectedLayout[piece.PositionID])
            Mark(button);
        button.Need<Button>().Clicked.Add(() => Pick(piece, entry, button));
        if (!_isRoomTutorial)
            button.Need<LongTap>().OnLongTap.Add(() => OpenFurnitureDetailDialog(piece.FurnitureID));
    }

    void Mark(SceneObject button)
    {
        _marker.OrNone()?.Destroy();
        _marker = Template.Load("Screens/Furniture/Images/ImageSelectedFurniture")!.Create(button);
        _marker.Name = "ImageSelectedFurniture";
    }

    void Pick(UserFurnitureData piece, SceneObject entry, SceneObject button)
    {
        // The release of a long tap is a click too. In the lesson there are none, but hints are open.
        if (!_isRoomTutorial && DialogManager.Inst.HasOpenAfter(OpeningNumber))
            return;
        SoundManager.Inst.PlaySE(SE.DICISION);
        SelectedLayout[piece.PositionID] = piece.FurnitureID;
        Mark(button);
        Tint(_selectedFurnitureType, Color.White);
        _hasPicked = true;
        Start(PutIntoRoom(piece));
        if (piece.IsNew)
        {
            piece.IsNew = false;
            entry.Need("ImageNew").Hide();
            ServerCall.SendQuietly(NetManager.Inst.Furniture.SetIsNew(piece.FurnitureID));
        }
        if (_isRoomTutorial)
            Home.TutorialManager.OnTapCarpetIcon();
    }

    IEnumerator<Wait> PutIntoRoom(UserFurnitureData piece)
    {
        yield return Furniture.LoadResourceAsync(piece.PositionID, piece.FurnitureID);
        Celebrate((FurnitureSlot)piece.PositionID);
    }

    static void OpenFurnitureDetailDialog(int furnitureID)
    {
        SoundManager.Inst.PlaySE(SE.DICISION);
        new HomeDialog().Open<FurnitureDetailDialog>(
            FurnitureDetailDialog.PATH,
            dialog => dialog.SetFurnitureID(furnitureID),
            "かぐの せつめい"
        );
    }
}
