using static Lumo.AppDefine;

namespace Lumo;

// What the two boards do to each other: attacks, jammers, the small maps, who is ahead, and the defeat.
public sealed partial class PuzzleMultiPlayController
{
    const string PinchSound = "se_battle_pinch";
    const string JammerSound = "se_battle_jammer";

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
            SendGameData(0, 0, ClockTime);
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
