namespace Lumo;

// How shields come onto the board: as seeds that fly to their pieces, or as the rain on a play that outlasts its clock.
public sealed partial class PuzzleShieldController
{
    /// <summary>A full board.</summary>
    public const int MAX_SHIELD_COUNT = 49;

    /// <summary>How near to its piece a seed has to come, in the world's units.</summary>
    const float LandingRadius = 0.5f;

    int _shieldSeedCount;

    /// <summary>Seconds until the next wave of the rain; 0 before it has begun.</summary>
    float _timeoutShieldTimeLeft;
    float _timeoutShieldInterval;
    int _timeoutShieldNextAddCount;

    /// <summary>Battles go on without their clock, and fights with the time that was bought, from the next GO on.</summary>
    static bool IsOvertime =>
        Play.GameTime.IsTimeZero && (Play.IsTimeExtended ? Time.Scale > 0 : !Settings.IsGameOverByTimeUp);

    /// <summary>Sends seeds to so many of the lowest pieces.</summary>
    /// <param name="useStock">They are paid from the stock, and none fly while that is empty.</param>
    public void CreateShield(int value, bool useStock)
    {
        if (_isEnd || useStock && _receiveStock == 0)
            return;
        var targets = Play.GetShieldTargetPieceList(value);
        if (useStock)
            SetReceiveStock(Math.Max(0, _receiveStock - targets.Count));
        foreach (var piece in targets)
        {
            if (Effects?.InvokeEffect(StockPosition, SeedEffect) is not PuzzleShieldEffectController seed)
                return;
            _shieldSeedCount++;
            seed.SetTarget(StockPosition, LandingRadius, piece);
            seed.OnFinishMove += OnAttachShield;
        }
    }

    public void CreateShieldByDirect(int value)
    {
        foreach (var piece in Play.GetShieldTargetPieceList(value))
        {
            if (piece.ReserveShield() && piece.SetShield())
                Effects?.InvokeEffect(Play.PlaceKey2Pos(piece.Status.LastPlaceKey), HammerEffect);
        }
    }

    void OnAttachShield(PuzzleEffectController effect)
    {
        _shieldSeedCount--;
        if (effect is not PuzzleShieldEffectController { Piece: { } piece } || !piece.SetShield())
            return;
        Effects?.InvokeEffect(piece.Place, HammerEffect);
        PlaySound(AppDefine.SE.PICO_HAMMER1);
        if (Play.IsBoss && Play.CountShieldPiece() == MAX_SHIELD_COUNT)
            Play.Event.Boss?.GameOver();
    }

    /// <summary>Ever faster waves of shields, once the clock has run out without ending the play.</summary>
    void RainAfterTimeout()
    {
        if (!IsOvertime || Play.IsAbort)
            return;
        if (_timeoutShieldTimeLeft <= 0)
            _timeoutShieldTimeLeft = _timeoutShieldInterval;
        else if ((_timeoutShieldTimeLeft -= Time.Delta) <= 0)
        {
            _timeoutShieldTimeLeft = _timeoutShieldInterval *= Settings.TimeoutShieldIntervalChangeRatio;
            CreateShieldByDirect(_timeoutShieldNextAddCount);
            if (Play.IsMultiPlay)
                Play.ThawLastBombs();
            _timeoutShieldNextAddCount += Settings.TimeoutShieldAddCount;
        }
    }
}
