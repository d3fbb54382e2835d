using System.Numerics;
using static Lumo.FurnitureSlot;

namespace Lumo;

// A set that has been bought goes into the room: all dialogs step aside for it.
public sealed partial class RoomSelectDialog
{
    const string PlacedNotice = "Screens/Shop/Dialogs/FurniturePlacedDialog";

    /// <summary>Seconds until the dialogs have gone, between two pieces, for a fall, and to look at the room.</summary>
    const float SecondsAside = 0.25f;
    const float SecondsAPiece = 0.16f;
    const float FallSeconds = 0.3f;
    const float LookSeconds = 0.9f;

    /// <summary>From how high a piece falls.</summary>
    const float FallHeight = 9;

    /// <summary>The room from the back to the front.</summary>
    static readonly FurnitureSlot[] Order =
    [
        RoomBG,
        Wall,
        FurnitureSlot.Floor,
        Carpet,
        WallDecoration,
        FurnitureLeft,
        FurnitureRight,
        Oenament,
    ];

    /// <summary>Nothing is in the way of the room, which stands where it does at home.</summary>
    bool _isUnveiling;

    /// <summary>Furnishes a room as the server has stored it, before the player's eyes and in place of what was edited.</summary>
    public IEnumerator<Wait> Unveil(int roomID)
    {
        _isFurnitureChanged = true;
        SetCurrentFurnitureData(roomID);
        ClearRoom(isClear: true);
        try
        {
            using (new Busy(isSilent: true))
            {
                yield return Wait.RealSeconds(SecondsAside);
                foreach (var slot in Order)
                    yield return Start(DropIn(slot, SelectedLayout[(int)slot]));
                yield return Wait.RealSeconds(FallSeconds);
                Home.RoomController.LetResidentsRejoice();
                yield return Wait.RealSeconds(LookSeconds);
            }
            SoundManager.Inst.PlayOnceLoaded(AppDefine.SE.PURCHASE);
            yield return Prompt.Open(
                DialogManager.DialogType.OK,
                new(DialogSize.AUTO) { Content = "設定しました" },
                PlacedNotice
            );
        }
        finally
        {
            ClearRoom(isClear: false);
        }
    }

    /// <summary>Sends all dialogs and the footer away, or has them back.</summary>
    void ClearRoom(bool isClear)
    {
        // The player may have been led away from home, or only from the editor.
        if (HomeManager.Inst is not { IsLeaving: false } home)
            return;
        home.FooterController.Object.GetOrAdd<CanvasGroup>().Alpha = isClear ? 0 : 1;
        if (_isEnd)
            return;
        _isUnveiling = isClear;
        foreach (var open in home.OpenDialogs)
            open.Dialog.OrNone()?.StepAside(isClear);
        if (!isClear)
            home.RoomController.SetRoomCharacterUnactive();
    }

    /// <summary>
    /// Ends while the piece still falls, so that the next one follows closely. Wall and floor would leave the room open.
    /// </summary>
    IEnumerator<Wait> DropIn(FurnitureSlot slot, int furnitureID)
    {
        yield return Furniture.LoadResourceAsync((int)slot, furnitureID);
        if (slot == RoomBG || Furniture[slot] is not { } piece)
            yield break;
        if (slot is Wall or FurnitureSlot.Floor)
            Celebrate(slot);
        else
            Start(Fall(slot, piece.Place));
        yield return Wait.RealSeconds(SecondsAPiece);
    }

    IEnumerator<Wait> Fall(FurnitureSlot slot, Place piece)
    {
        var end = piece.LocalPosition;
        for (var share = 0f; share < 1 && !piece.Object.IsDestroyed; share += Time.RealDelta / FallSeconds)
        {
            piece.LocalPosition = end + Vector3.UnitY * FallHeight * (1 - share * share);
            yield return Wait.Frame;
        }
        piece.LocalPosition = end;
        Celebrate(slot);
    }
}
