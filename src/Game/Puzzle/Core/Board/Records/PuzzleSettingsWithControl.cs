using System.Numerics;
using static Lumo.PuzzleScoreController;

namespace Lumo;

/// <summary>The settings of the running play. They remember what was applied, so that a skill's changes can be undone.</summary>
public sealed class PuzzleSettingsWithControl : PuzzleSettings
{
    PuzzleSettings? _backup;

    static PuzzleManager Play => PuzzleManager.Inst!;

    /// <summary>Puts the settings into effect. Other kinds or another geometry clear the board.</summary>
    /// <param name="isBackup">True at the start of a play, which also clears score and coins.</param>
    public void Apply(bool isBackup)
    {
        if (isBackup)
        {
            Play.Score.Clear();
            Play.Coin.Clear();
        }
        (Time.Scale, Time.TargetFrameRate, Play.MultiTouch.LongTapTime) = (TimeScale, FrameRate, LongTapTime);
        Play.Score.ChangeScoreSettings(IsServerScoreMode ? SettingsType.SERVER : SettingsType.PLAYER_PREFS);
        var hasOtherKinds = _backup?.PieceTypeCount != PieceTypeCount;
        var hasOtherGeometry = _backup is null || GeometryOf(_backup) != GeometryOf(this);
        if (hasOtherKinds)
            Play.DataAdapter.Piece.SetLotsTypeCount(PieceEnchantedTypeCount = PieceTypeCount);
        if (hasOtherGeometry)
            LayOutBoard();
        if (IsFeverAlways)
            Play.Fever.OpenFever(isTimeAdd: false);
        if (IsFeverIgnore)
            Play.Fever.CloseFever();
        Play.GameTime.Init(GameTime);
        if (hasOtherKinds || hasOtherGeometry)
            Play.ChangePieceSize(PieceSize);
        (PieceVertexManager.Inst.Stiffness, PieceVertexManager.Inst.Friction) = (PuniStiffness, PuniFriction);
        CopyTo(_backup ??= new PuzzleSettings());
    }

    /// <summary>Undoes what a skill has changed, but for UNION_COUNT and LINK_TIME, which its script has to set back.</summary>
    public void RestoreForSkill()
    {
        if (_backup is null)
            return;
        BombLV2BombCount = _backup.BombLV2BombCount;
        BombLV3BombCount = _backup.BombLV3BombCount;
        SkillScoreUpRatio = _backup.SkillScoreUpRatio;
        SkillCoinUpRatio = _backup.SkillCoinUpRatio;
        SkillComboUpCount = _backup.SkillComboUpCount;
        SkillGameTimeScale = _backup.SkillGameTimeScale;
        SkillBombTimeScale = _backup.SkillBombTimeScale;
        SkillAutoUnion = _backup.SkillAutoUnion;
    }

    static Vector4 GeometryOf(PuzzleSettings settings) =>
        new(settings.PieceSize, settings.PiecePosY, settings.PieceWidth, settings.PieceHeight);

    void LayOutBoard()
    {
        var area = PiecePlaceKey.VALID_AREA;
        var (middleX, middleY) = ((area.Left + area.Right) / 2f, (area.Bottom + area.Top) / 2f);
        PieceColiderSize = PieceHeight;
        PieceCenterPos = PieceCenterPos with { Y = PiecePosY };
        PieceStartPos = PieceCenterPos - new Vector3(PieceWidth * middleX, PieceHeight * middleY, 0);
        var middle = new PiecePlaceKey((int)middleX, (int)middleY);
        CenterPlaceKey = PiecePlaceKey.CheckValid(middle) ? middle : middle with { Y = middle.Y - 1 };
    }
}
