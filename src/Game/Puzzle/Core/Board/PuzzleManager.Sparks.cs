namespace Lumo;

// Sparks: a bomb explodes, or a plain piece is cleared. Either is hidden at once and leaves its place a little later.
public sealed partial class PuzzleManager
{
    const float BlastShake = 0.1f;

    /// <summary>The pieces that a blast throws up, seen from the bomb: two above it, then two in each column beside.</summary>
    static readonly PiecePlaceKey[] ThrownUp = [new(0, 2), new(0, 4), new(-1, 1), new(-1, 3), new(1, 1), new(1, 3)];

    /// <summary>Sets off the piece at a place. False if there is none that can go off.</summary>
    public bool SparkPiece(PiecePlaceKey placeKey, bool isSkillCharge)
    {
        if (FindCreatePiece(placeKey) is not { CanSpark: true } piece)
            return false;
        var hasFixedStep = !piece.Profile.IsExtraItem && SparkCharacter(piece, placeKey, isSkillCharge);
        if (!piece.IsBomb)
        {
            piece.Profile.SparkPieceCount++;
            piece.Profile.ErasePieceCount++;
        }
        SetDestroyMap(placeKey, Settings.DestroyDelayAtSpark);
        if (piece.Status.ScoreLink.Chain.LinkTime <= 0)
            SetDestroyMap(placeKey, Settings.ExplodeLinkTime);
        else if (hasFixedStep && Settings.IsWaitForLink)
            AddDestroyDelayByLink(piece.Status.ScoreLink);
        return true;
    }

    /// <summary>Hides a piece and begins its countdown, or makes that longer.</summary>
    public void SetDestroyMap(PiecePlaceKey placeKey, float delay)
    {
        if (ExpectPiece(placeKey) is not { } piece)
            return;
        piece.Status.DestroyTimeLeft.SetTimeLeft(delay);
        piece.RefreshSprite();
    }

    /// <summary>Keeps the cleared places of a chain empty for one more of its steps.</summary>
    public void AddDestroyDelayByLink(PuzzleScoreLink link)
    {
        foreach (var place in _placeKeyArray)
        {
            if (PieceAt(place) is { IsDestroyed: true } piece && piece.Status.ScoreLink.Chain == link.Chain)
                piece.Status.DestroyTimeLeft.SetTimeLeft(link.Chain.LinkTime);
        }
    }

    /// <summary>Turns a piece into a bomb without a union.</summary>
    public bool DirectBombPiece(PiecePlaceKey placeKey, int bombLV, bool isFreeze)
    {
        if (ExpectPiece(placeKey) is not { } piece)
            return false;
        if (!piece.CanDirectBomb)
        {
            Log.Info("指定されたピースはボムにできません。");
            return false;
        }
        piece.SetBomb(unionPieceCount: 0, bombLV, isFreeze);
        return true;
    }

    /// <summary>Scores and shows the spark of a piece that is no item. True if that completed a step of its chain.</summary>
    bool SparkCharacter(PieceController piece, PiecePlaceKey place, bool isSkillCharge)
    {
        var (status, position) = (piece.Status, PlaceKey2Pos(place));
        var count = piece.IsBomb ? status.LastUnionPieceCount : 1;
        var hasFixedStep = status.ScoreLink.Spark(count, piece.Profile.Score, position, piece.IsBomb, status.BombLV);
        if (isSkillCharge && piece.Profile.ID == ActiveSkill.Profile.ID)
            ActiveSkill.Charge(1);
        if (piece.IsBomb)
        {
            ShowBlast(place);
            CountExplosion(status.BombLV);
        }
        return hasFixedStep;
    }

    void ShowBlast(PiecePlaceKey bomb)
    {
        foreach (var place in _placeKeyArray)
            PieceAt(place)?.VertexController.Explode(PlaceKey2Pos(bomb));
        Shake.TriggerShake(BlastShake);
        foreach (var offset in ThrownUp)
        {
            if (FindPiece(bomb + offset) is not { IsBomb: false } piece)
                break;
            piece.Animation.Set(PieceAnimationController.AnimationType.FLY);
        }
    }

    void CountExplosion(int bombLV)
    {
        Status.BombExplodeCount++;
        if (bombLV == 1)
            Status.BombExplodeCountAsLV1++;
        else if (bombLV == 2)
            Status.BombExplodeCountAsLV2++;
        else if (bombLV == 3)
            Status.BombExplodeCountAsLV3++;
    }
}
