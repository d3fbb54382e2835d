namespace Lumo;

// Changing the pieces that stand, and those to come.
public sealed partial class PuzzleManager
{
    /// <exception cref="KeyNotFoundException">The play has no kind of that number.</exception>
    public void ChangePiece(PiecePlaceKey placeKey, int pieceNumber)
    {
        if (FindCreatePiece(placeKey) is { CanChange: true } piece)
            piece.ChangeProfile(DataAdapter.Piece.Dict[pieceNumber]);
    }

    /// <summary>Turns a piece into the item of that number, or into any of the play's items if there is no such.</summary>
    public void ChangeExtraItem(PiecePlaceKey placeKey, int extraItemNumber)
    {
        var items = DataAdapter.Piece.ExtraItemList;
        if (items.Count == 0 || FindCreatePiece(placeKey) is not { CanChange: true } piece)
            return;
        piece.ChangeProfile(
            items.FirstOrDefault(item => item.Number == extraItemNumber) ?? items[Luck.Rules.Next(items.Count)]
        );
    }

    /// <summary>Sets a kind's weight in the lots. A negative one restores the weight with which the play began.</summary>
    public void ChangeDrawLotsRatio(int pieceNumber, int ratio)
    {
        if (DataAdapter.Piece.Dict.TryGetValue(pieceNumber, out var kind))
            kind.CreateRatio = ratio < 0 ? kind.CreateRatioBackup : ratio;
    }

    /// <summary>Resizes all pieces, and clears the board so that it fills anew in the present geometry.</summary>
    public void ChangePieceSize(float size)
    {
        foreach (var piece in _pieceList)
            piece.SetSize(size);
        ClearPiece(ignoreBomb: true);
    }

    /// <param name="ignoreBomb">True treats bombs like all other pieces; false leaves them standing.</param>
    public void ClearPiece(bool ignoreBomb)
    {
        CancelUnions();
        foreach (var place in _placeKeyArray)
        {
            if (PieceAt(place) is { } piece && (ignoreBomb || !piece.IsBomb))
                DestroyPiece(place);
        }
        SetUpdateBombGroup();
    }
}
