namespace Lumo;

// The two loops of a play: the board moves in physics steps, the clock in frames.
public sealed partial class PuzzleManager
{
    /// <summary>Steps that pass between two rounds of automatic unions.</summary>
    public const int AUTO_UNION_STEP_COUNT = 7;

    /// <summary>Seconds; several times what the longest cut-in takes.</summary>
    const float LongestSkillPause = 10;

    int _autoUnionCountDown;
    float _skillPauseTime;

    protected override void OnStep()
    {
        if (!IsInited)
            return;
        ActiveSkill.Script.OnFixedUpdate(ActiveSkill.PlaceKey);
        RefreshIfAsked();
        foreach (var place in _placeKeyArray)
        {
            if (PieceAt(place) is { } piece)
                StepPiece(piece, place);
            else
                Refill(place);
        }
        if (_isBombGroupUpdate)
            RegroupBombs();
        else if (_isGuideCheck)
            RestartGuide();
        BurnFuses();
        if (Settings.SkillAutoUnion && !_isEnded)
            UniteAutomatically();
        if (IsMultiPlay)
            MirrorBoard();
        PushAwayFromBombs();
    }

    protected override void OnUpdate()
    {
        WatchSkillPause();
        if (IsSkillPause)
            return;
        CoolDownRefresh();
        if (_holdTimeLeft > 0)
            _holdTimeLeft = Math.Max(0, _holdTimeLeft - Time.Delta);
        else if (IsOpened)
            RunClock();
        else if (_isEnded)
            BeginEnding();
    }

    /// <summary>A script whose cut-in never ends would hold the board for ever. The play then ends with what it has.</summary>
    void WatchSkillPause()
    {
        // A lesson pauses the board for as long as the player likes.
        _skillPauseTime = IsSkillPause && IsInited && !IsTutorial ? _skillPauseTime + Time.Delta : 0;
        if (_skillPauseTime < LongestSkillPause)
            return;
        Log.Error($"A script has paused the board for {LongestSkillPause} seconds; the play ends.");
        StopScripts();
        Abort();
    }

    void StopScripts()
    {
        _scriptDeadline = double.MinValue;
        IsSkillPause = false;
    }

    void StepPiece(PieceController piece, PiecePlaceKey place)
    {
        var isBusy = piece.Script.OnFixedUpdate(place);
        if (!isBusy && piece.Status.DestroyTimeLeft.OnFxiedUpdate() && CanLeave(piece))
        {
            if (piece.Status.ScoreLink.ExtraItemProfile is { } item)
                SetCreateMap(place, item);
            DestroyPiece(place);
        }
        else if (!IsSkillPause)
        {
            piece.OnMoveUpdate();
        }
    }

    /// <summary>
    /// A piece stays until its chain is over, which may leave an item in its place, and until a union that still counts
    /// on it is over.
    /// </summary>
    bool CanLeave(PieceController piece) =>
        piece.Status.ScoreLink.Chain.IsAtRest && !_unionDict.ContainsKey(piece.Status.LastUnionID);

    void RestartGuide()
    {
        _isGuideCheck = false;
        Guide.Reset();
    }

    void UniteAutomatically()
    {
        if (_autoUnionCountDown-- > 0)
            return;
        _autoUnionCountDown = AUTO_UNION_STEP_COUNT;
        foreach (var core in DrawLotsPieceList(TargetPieceType.UNION_CORE, 0))
            PieceAt(core)!.Script.SetEvent(PieceScript.Event.TAP, null);
    }

    void PushAwayFromBombs()
    {
        foreach (var place in _placeKeyArray)
        {
            if (PieceAt(place) is not { IsBomb: true } bomb)
                continue;
            var scale = bomb.VertexController.Place.LocalScale.X;
            foreach (var direction in PiecePlaceKey.Directions)
            {
                if (FindCreatePiece(place + direction) is { } neighbour)
                    neighbour.VertexController.AddBombForce(bomb.Place.Position, neighbour.IsBomb, scale);
            }
        }
    }
}
