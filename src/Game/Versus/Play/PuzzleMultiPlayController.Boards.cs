using static Lumo.AppDefine;

namespace Lumo;

// What the two boards do to each other: attacks, jammers, the small maps, who is ahead, and the defeat.
public sealed partial class PuzzleMultiPlayController
{
    const string PinchSound = "se_battle_pinch";
    const string JammerSound = "se_battle_jammer";
    const string CollapseSound = "se_battle_collapse";

    /// <summary>Seconds in which the leaders come back after the end.</summary>
    const float ReturnTime = 0.8f;

    /// <summary>Seconds from one wave of joy to the next, and the columns in which that time is counted: more than the board has.</summary>
    const float WaveTime = 1;
    const int WaveColumns = 14;

    /// <summary>Semitones by which the music is raised while the player is neither behind nor in a pinch.</summary>
    const float UsualPitch = 1;

    string? _backSheetTrigger;

    public MultiPlayGameData GameData { get; } = new();
    public PuzzleMiniMapController MineMiniMap { get; set; } = null!;
    public PuzzleMiniMapController OpponentMiniMap { get; set; } = null!;

    /// <summary>The backdrop behind the two players, which shows who is ahead.</summary>
    public Animator BackSheet { get; set; } = null!;

    /// <summary>Is called out when one side has lost.</summary>
    public SceneObject ObjectFinish { get; set; } = null!;

    /// <summary>The player is close to losing.</summary>
    public bool IsPinch => _backSheetTrigger == "pinch";

    static IEnumerable<PieceController> OwnPieces => Play.PlaceKeys.Select(Play.FindPiece).OfType<PieceController>();

    /// <summary>Has the player's shields counted anew.</summary>
    public void SetMineUpdate() => GameData.Mine.IsUpdate |= !IsGameOver;

    /// <returns>Whether the cell has changed.</returns>
    public bool SyncMiniPiece(PiecePlaceKey placeKey, PieceController piece) =>
        MineMiniMap.SyncPiece(placeKey, piece, GameData.Mine.MiniMap);

    /// <summary>The player's own attacks have cancelled so many that were on their way.</summary>
    public void CancelUnconsumedPoint(int count)
    {
        GameData.CancelUnconsumedAttackPoint(count);
        Play.Shield!.SetGaugeBlink(GameData.BlinkingPoints);
    }

    /// <summary>The beaten side's board falls apart while the sides settle the end.</summary>
    public void ShowOutcome()
    {
        Leaders.Return();
        Start(Judge(GameData.Mine, Leaders.Mine, MineMiniMap));
        Start(Judge(GameData.Opponent, Leaders.Opponent, OpponentMiniMap));
    }

    void TakeOpponent(SocketQueue.SocketQueueGameData state)
    {
        GameData.Receive(state);
        if (GameData.LastAttackPointDiff > 0)
            Play.Shield!.AddStock(GameData.LastAttackPointDiff);
        if (GameData.LastJammerPointDiff > 0)
        {
            Play.Jammer.Trigger(GameData.LastJammerPointDiff);
            SoundManager.Inst.PlaySE(JammerSound);
        }
    }

    void LetAttacksLand()
    {
        if (Play.Shield is not { IsPause: false } shield || GameData.ReceivedAttackPointBallList.Count == 0)
            return;
        var landed = GameData.GetConsumeAttackPointOnUpdate(Time.Delta, shield.IsGuard);
        shield.SetGaugeBlink(GameData.BlinkingPoints);
        if (landed > 0)
            shield.CreateShield(landed, useStock: true);
    }

    void UpdateSides()
    {
        var (mine, rival) = (GameData.Mine, GameData.Opponent);
        if (_isReleased || (!mine.IsUpdate && !rival.IsUpdate))
            return;
        if (mine.IsUpdate)
            CountOwnShields();
        if (rival.IsUpdate)
            OpponentMiniMap.SyncPieceByRawData(rival.MiniMap);
        mine.IsUpdate = rival.IsUpdate = false;
        UpdateBackSheet(mine.ShieldCount, rival.ShieldCount);
        if ((mine.IsGiveUp || rival.IsGiveUp) && !Play.IsAbort)
            Finish();
    }

    void CountOwnShields()
    {
        var (mine, count) = (GameData.Mine, Play.CountShieldPiece());
        var hasChanged = count != mine.ShieldCount;
        mine.ShieldCount = count;
        mine.IsGiveUp |= count >= Play.Settings.BattleGameOverShieldCount;
        if (_isAutoSync && (hasChanged || mine.IsGiveUp))
            SendGameData(0, 0, CLOCK_TIME);
    }

    /// <summary>Who wins may still have lost: that the other side has given up in the same moment is heard a little later.</summary>
    IEnumerator<Wait> Judge(
        MultiPlayGameData.MultiPlayGameUserData side,
        BattleLeader leader,
        PuzzleMiniMapController map
    )
    {
        yield return Wait.Seconds(ReturnTime);
        if (!side.IsGiveUp)
            leader.Triumph();
        if (side == GameData.Mine)
            yield return Start(Rejoice());
        yield return Wait.Until(() => side.IsGiveUp);
        SoundManager.Inst.PlaySE(CollapseSound);
        map.FallApart();
        if (side == GameData.Mine)
            Start(Rubble.Tumble(OwnPieces.Select(static piece => piece.Place), width: 1));
        yield return Start(leader.FallOver());
    }

    /// <summary>The creatures on the board jump for joy, in waves from the left to the right, as long as the player has won.</summary>
    IEnumerator<Wait> Rejoice()
    {
        for (var column = 0; !GameData.Mine.IsGiveUp; column = (column + 1) % WaveColumns)
        {
            foreach (var piece in OwnPieces.Where(piece => piece.CanShield && piece.Status.LastPlaceKey.X == column))
                piece.Animation.Set(PieceAnimationController.AnimationType.FLY);
            yield return Wait.Seconds(WaveTime / WaveColumns);
        }
    }

    void UpdateBackSheet(int mineShieldCount, int opponentShieldCount)
    {
        var settings = Play.Settings;
        var (trigger, semitones) =
            mineShieldCount >= settings.BattlePinchShieldCount ? ("pinch", settings.BattlePinchBGMPitch)
            : mineShieldCount - opponentShieldCount < settings.BattleBehindShieldDiff ? ("default", UsualPitch)
            : ("behind", settings.BattleBehindBGMPitch);
        if (trigger == _backSheetTrigger)
            return;
        BackSheet.SetTrigger(_backSheetTrigger = trigger);
        SoundManager.Inst.ChangePitchBGM(MathF.Pow(SoundManager.MUSIC_SCALE_BASE, semitones));
        if (IsPinch)
            SoundManager.Inst.PlaySE(PinchSound);
    }

    void Finish()
    {
        Play.Abort();
        SoundManager.Inst.PlaySE(SE.PUZZLE_END, SoundManager.SEType.Voice3);
        ObjectFinish.Show();
    }
}
