namespace Lumo;

// The refresh button, which shifts the columns against each other.
public sealed partial class PuzzleManager
{
    /// <summary>Seconds until the button works again.</summary>
    public const float REFRESH_MAX_DOWN_TIME = 3;

    // As shares of the falling speed: the pieces that move up or down one place, and the one that wraps around.
    const float RefreshShiftSpeed = 0.5f;
    const float RefreshWrapSpeed = 10;

    /// <summary>The row below the board from which a piece that wraps around comes back.</summary>
    const int RefreshWrapRow = -1;

    bool _isRefresh;
    float _refreshDownTime;

    public void OnRefreshButton() => _isRefresh = true;

    /// <summary>Shifts odd columns down and even ones up, if that was asked for and the board is at rest.</summary>
    public bool RefreshPiece()
    {
        if (!_isRefresh || _refreshDownTime > 0 || _placeKeyArray.Any(place => PieceAt(place) is { CanCharge: false }))
            return false;
        Status.RefreshCount++;
        _refreshDownTime = REFRESH_MAX_DOWN_TIME;
        Guide.Reset();
        var area = PiecePlaceKey.VALID_AREA;
        for (var x = area.Left; x <= area.Right; x++)
        {
            if (int.IsOddInteger(x))
                ShiftColumn(new(x, area.Bottom), inward: PiecePlaceKey.ZERO.Up);
            else
                ShiftColumn(new(x, area.Top), inward: PiecePlaceKey.ZERO.Down);
        }
        return true;
    }

    void RefreshIfAsked()
    {
        RefreshPiece();
        _isRefresh = false;
    }

    /// <summary>Moves a column's pieces one place towards its end; the piece from there comes back at the other end.</summary>
    void ShiftColumn(PiecePlaceKey end, PiecePlaceKey inward)
    {
        var (place, wrapped) = (end, PieceAt(end));
        for (; PiecePlaceKey.CheckValid(place + inward); place += inward)
            Slide(PieceAt(place + inward), place + inward, place, RefreshShiftSpeed);
        Slide(wrapped, place with { Y = RefreshWrapRow }, place, RefreshWrapSpeed);

        void Slide(PieceController? piece, PiecePlaceKey from, PiecePlaceKey to, float speed)
        {
            PieceAt(to) = piece;
            piece?.Move([PlaceKey2Pos(from), PlaceKey2Pos(to)], SlideSpeed * speed, PieceController.MoveType.SLIDE, to);
        }
    }

    void CoolDownRefresh()
    {
        if (_refreshDownTime <= 0)
            return;
        _refreshDownTime -= Time.Delta;
        Hierarchy.ImageRefresh.FillAmount = Math.Clamp(1 - _refreshDownTime / REFRESH_MAX_DOWN_TIME, 0, 1);
    }
}
