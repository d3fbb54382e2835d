using System.Numerics;

namespace Lumo;

// From a finger on the screen to a piece's script, which decides what the tap does.
public sealed partial class PuzzleManager
{
    /// <summary>How far a piece reaches, in collider sizes: into the corners of its hexagon, so no tap falls between.</summary>
    const float TouchReach = 1.25f;

    public void OnTouchBegan(MultiTouchController.TouchInfo info, Touch touch)
    {
        var piece = PieceUnder(info.LastPos);
        if (piece is not { CanTap: true } || !PiecePlaceKey.CheckValid(piece.Status.LastPlaceKey))
            return;
        piece.Script.SetEvent(PieceScript.Event.TAP, null);
        Status.TapCount++;
    }

    /// <summary>
    /// The piece nearest to a point of the screen, where it is drawn now, if any reaches that far. A lesson leaves out all but
    /// those that it asks for, so a tap just beside them still counts.
    /// </summary>
    internal PieceController? PieceUnder(Vector2 screenPoint)
    {
        var finger = Hierarchy.PuzzleCamera.RayThrough(screenPoint).Origin.AsVector2();
        PieceController? nearest = null;
        var least = Settings.PieceColiderSize * TouchReach;
        foreach (var place in _placeKeyArray)
        {
            if (PieceAt(place) is not { } piece || TutorialPuzzleManager.Inst?.CanTap(piece) == false)
                continue;
            var distance = Vector2.Distance(finger, piece.Place.Position.AsVector2());
            if (distance < least)
                (nearest, least) = (piece, distance);
        }
        return nearest;
    }
}
