namespace Lumo;

// The end of a play, from the closed board to its report.
public sealed partial class PuzzleManager
{
    /// <summary>Seconds; the pauses of the ending are one or two of these.</summary>
    const float EndBeat = 0.7f;

    static readonly Color LockedShade = new(0, 0, 0, 0.25f);

    /// <summary>The board has just closed, and the ending begins in the next frame.</summary>
    bool _isEnded;

    public bool IsAbort { get; private set; }

    /// <summary>The ending runs. Fuses stand still from here on, whatever becomes of a skill's pause.</summary>
    public bool IsEnding { get; private set; }

    /// <summary>Ends the play before its time, without an offer of more.</summary>
    public void Abort() => IsAbort = true;

    public IEnumerator<Wait> OnGameEnd()
    {
        var launch = PuzzleLaunchManager.Inst!;
        var endsInFever = Fever.IsFever;
        SoundManager.Inst.StopBGM(0.5f);
        SoundManager.Inst.ChangePitchBGM(1);
        _multiTouch.Enabled = false;
        yield return launch.Start(launch.OnFinish());
        yield return Start(LetBoardRest());
        yield return Wait.Seconds(IsExtensionRefused ? 2 * EndBeat : EndBeat);

        GameTime.Clean();
        RemoveWaitingBombs();
        // The end of a fever has just brought this music back. It goes on, instead of beginning twice.
        SoundManager.Inst.PlayBGM(AppDefine.BGM.PUZZLE, 0.5f, fromTimeKept: endsInFever);
        yield return Wait.Seconds(EndBeat);
        var hasSkillBonus = ActiveSkill.SetGameEnd();
        if (!IsMultiPlay && !IsBoss && (hasSkillBonus || CountPieces(piece => piece.IsBomb) > 0))
            yield return Start(RunLastBonus());

        yield return Start(LetCountersArrive());
        ActiveSkill.SetGoHome();
        yield return launch.Start(launch.OnEnd());
    }

    void EndPlay()
    {
        Close();
        _isEnded = true;
    }

    void BeginEnding()
    {
        _isEnded = false;
        Start(OnGameEnd());
    }

    IEnumerator<Wait> LetBoardRest()
    {
        BombGaugeController.IsPause = IsEnding = true;
        Settings.IsExtraItem = false;
        if (Shield is not null)
            yield return Start(Shield.WaitForShieldWork());
        yield return Start(WaitForPieceWork());
        yield return Start(LetFightDecide());
        if (Fever.IsFever)
            Fever.CloseFever();
        yield return Wait.While(() => Fever.Value > 0);
    }

    /// <summary>
    /// After the bell the boss is still hit by all that the player has begun, also by a skill that goes on uniting pieces.
    /// That may win the fight, so the end and the offer wait for it; like the wait for the board, this one has a limit.
    /// </summary>
    IEnumerator<Wait> LetFightDecide()
    {
        var limit = Wait.Seconds(PieceWorkLimit);
        yield return Wait.While(() =>
            Event.Boss is { IsActive: true } boss
            && (boss.IsHitPending || IsAnyPieceWorking() || Settings.SkillAutoUnion)
            && !limit.IsOver
        );
    }

    /// <summary>Frozen bombs that wait above the board take no part in the last bonus.</summary>
    void RemoveWaitingBombs()
    {
        foreach (var place in _placeKeyArray)
        {
            if (!PiecePlaceKey.CheckValid(place) && PieceAt(place) is { IsBomb: true })
                DestroyPiece(place);
        }
    }

    /// <summary>The skill's script decides what the last bonus does with the board.</summary>
    IEnumerator<Wait> RunLastBonus()
    {
        var shade = Hierarchy.ScreenLock.Need<Image>();
        Hierarchy.LastBonus.Show();
        yield return Wait.Seconds(2 * EndBeat);
        shade.Color = Color.Clear;
        yield return Wait.Seconds(EndBeat);
        ActiveSkill.Script.SetEvent(PieceScript.Event.FINISH, null);
        yield return Start(WaitForPieceWork());
        yield return Wait.Seconds(2 * EndBeat);
        Hierarchy.LastBonus.Hide();
        shade.Color = LockedShade;
        yield return Wait.Seconds(EndBeat);
    }

    /// <summary>Waits until the counters show all that was earned, which is what the play reports.</summary>
    IEnumerator<Wait> LetCountersArrive()
    {
        yield return Start(WaitForPieceWork());
        StopScripts();
        // A fever that never closes by itself, as a developer may set it, must hand over its score too.
        yield return Wait.While(() => Score.HasScoreBall);
        if (Fever.Value > 0)
            Fever.ApplyScore();
        yield return Wait.While(() => Coin.HasCoinBall || Score.HasDisplayDiff || Coin.HasDisplayDiff);
    }
}
