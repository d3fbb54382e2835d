namespace Lumo;

/// <summary>Pieces on their way into a core, which becomes a bomb when all have arrived. Until then all are locked.</summary>
public sealed class PuzzleUnion
{
    readonly PieceController _core;
    readonly bool _isActiveSkillCharge;
    readonly List<PieceController> _pieces = [];
    int _soundID = SoundManager.INVALID_SE_UNIQUE_ID;

    public PuzzleUnion(int unionID, PieceController corePiece, bool isActiveSkillCharge)
    {
        (UnionID, _core, _isActiveSkillCharge) = (unionID, corePiece, isActiveSkillCharge);
        _core.SetUnionLock(unionID);
    }

    public int UnionID { get; }

    static PuzzleManager Play => PuzzleManager.Inst!;

    public void AddPiece(PieceController piece)
    {
        _pieces.Add(piece);
        piece.SetUnionLock(UnionID);
    }

    /// <summary>The union has enough pieces, and is heard gathering.</summary>
    public void Ok() => _soundID = SoundManager.Inst.PlaySE(AppDefine.SE.PIECE_UNION, SoundManager.SEType.PieceUnion);

    public void OnPause(bool paused)
    {
        if (paused)
            SoundManager.Inst.PauseSE(_soundID);
        else
            SoundManager.Inst.UnPauseSE(_soundID);
    }

    public void Cancel()
    {
        foreach (var piece in _pieces)
            piece.CancelUnionLock();
        End();
    }

    /// <summary>Turns the core into a bomb. False, with nothing changed, while a piece is still moving.</summary>
    public bool TrySetBomb()
    {
        if (_pieces.Exists(piece => piece.IsMoving))
            return false;
        var size = 1 + _pieces.Sum(piece => Math.Max(1, piece.Status.LastUnionPieceCount));
        _core.SetBomb(size, bombLV: 1, isFreeze: false);
        Play.Status.BombCount++;
        ChargeGauges(size);
        _core.Status.ScoreLink.Union(size, _core.Profile.Score, Play.PlaceKey2Pos(_core.Status.LastPlaceKey));
        AbsorbPieces();
        End();
        Play.SetUpdateBombGroup();
        return true;
    }

    void ChargeGauges(int size)
    {
        if (_isActiveSkillCharge && _core.Profile.ID == Play.ActiveSkill.Profile.ID)
            Play.ActiveSkill.Charge(size);
        Play.Shield?.AddAttackGauge((int)(size * (Play.Settings.BattleAddGaugeUnion + Play.AttackStrength)));
    }

    void AbsorbPieces()
    {
        // The core is the first piece of the union, so the coins are counted from the second on.
        var count = 2;
        foreach (var piece in _pieces)
        {
            var place = piece.Status.LastPlaceKey;
            Play.Coin.Union(Play.PlaceKey2Pos(place), count++);
            Play.SetDestroyMap(place, Play.Settings.UnionDestroyDelay);
        }
    }

    void End()
    {
        _pieces.Clear();
        _core.CancelUnionLock();
        if (_soundID != SoundManager.INVALID_SE_UNIQUE_ID)
            SoundManager.Inst.StopSE(_soundID);
    }
}
