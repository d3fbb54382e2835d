using Tamrin.Ralto.Tessel;
using static Lumo.PuzzleManager;

namespace Lumo;

// What a lesson reads and writes as "$_APP.KEY". Keys that are not here go to the play.
public sealed partial class TutorialScript
{
    /// <summary>A fever's power counts threefold.</summary>
    const int PowerPerBomb = 3;

    static readonly Dictionary<string, Func<TutorialScript, IScriptVariable?>> Getters = new()
    {
        ["BOMB_TIME_SCALE"] = static _ => new ScriptVariableFloat(Play.Settings.SkillBombTimeScale),
        ["BOMB_COUNT"] = static _ => Count(TargetPieceType.BOMB),
        ["EXTRA_COUNT"] = static _ => Count(TargetPieceType.EXTRA_ITEM),
        ["BOMB_LV2_COUNT"] = static _ => Count(TargetPieceType.BOMB, bombLV: 2),
        ["BOMB_LV3_COUNT"] = static _ => Count(TargetPieceType.BOMB, bombLV: 3),
        ["AUTO_CHARGE"] = static _ => Flag(Play.IsAutoChargePiece),
        ["SKILL_POWER"] = static _ => Play.ActiveSkill.OnGetVariable("SKILL_POWER"),
        ["MAX_SKILL_POWER"] = static _ => Play.ActiveSkill.OnGetVariable("MAX_SKILL_POWER"),
        ["MAX_FEVER_POWER"] = static _ => new ScriptVariableInt((int)Play.Settings.FeverPowerStart),
        ["IS_FEVER"] = static _ => Flag(Play.Fever.IsFever),
        ["MESSAGE"] = static lesson => new ScriptVariableString(lesson._manager.Message),
        ["INPUT_BLOCK"] = static lesson => Flag(lesson._manager.InputBlock),
        ["TUTORIAL_DIALOG_OPENED"] = static lesson => Flag(lesson._manager.IsOpenDialog),
        ["PUZZLE_OPENED"] = static lesson => Flag(lesson._manager.IsOpened),
        ["ENABLE_WAIT_TAP"] = static lesson => Flag(lesson._manager.WaitScreenTap),
    };

    static readonly Dictionary<string, Action<TutorialScript, IScriptVariable>> Setters = new()
    {
        ["BOMB_TIME_SCALE"] = static (_, value) => Play.Settings.SkillBombTimeScale = value.FloatValue,
        ["AUTO_CHARGE"] = static (_, value) => Play.IsAutoChargePiece = IsSet(value),
        ["SKILL_POWER"] = static (_, value) => Play.ActiveSkill.OnSetVariable("SKILL_POWER", value),
        ["MESSAGE"] = static (lesson, value) => lesson._manager.Message = value.StringValue,
        ["INPUT_BLOCK"] = static (lesson, value) => lesson._manager.InputBlock = IsSet(value),
        ["ENABLE_WAIT_TAP"] = static (lesson, value) => lesson._manager.WaitScreenTap = IsSet(value),
        ["VALUE_PAUSE"] = static (_, value) => BasePuzzleValueController.IsPause = IsSet(value),
        ["ADD_FEVER_POWER"] = static (_, value) => Play.Fever.TryOpenFever(value.IntValue / PowerPerBomb),
        ["FEVER_GAUGE"] = static (_, value) => Play.Fever.ImageFeverGaugeTraceFill.FillAmount = value.FloatValue,
        ["FEVER_ALWAYS"] = static (_, value) => Play.Settings.IsFeverAlways = IsSet(value),
        ["FREEZE_BOMB_RATIO"] = static (_, value) => Play.Settings.FreezeBombRatio = value.IntValue,
        ["MASK_ON"] = static (lesson, value) => lesson._manager.SetMask(value.StringValue, mask: true),
        ["MASK_OFF"] = static (lesson, value) => lesson._manager.SetMask(value.StringValue, mask: false),
        ["ENABLE_TAP_FREE"] = static (lesson, value) => lesson._enableTapFree = IsSet(value),
        ["ENABLE_TAP_BOMB"] = static (lesson, value) => lesson._enableTapBomb = IsSet(value),
        ["ENABLE_TAP_EXTRA"] = static (lesson, value) => lesson._enableTapExtra = IsSet(value),
    };

    public IScriptVariable? OnGetVariable(string key) =>
        Getters.TryGetValue(key, out var get) ? get(this) : Play.OnGetVariable(key);

    public bool OnSetVariable(string key, IScriptVariable value)
    {
        if (!Setters.TryGetValue(key, out var set))
            return Play.OnSetVariable(key, value);
        set(this, value);
        return true;
    }

    static ScriptVariableInt Count(TargetPieceType type, int? bombLV = null) =>
        new(
            Play.DrawLotsPieceList(type, 0)
                .Count(place => bombLV is null || Play.FindPiece(place)?.Status.BombLV == bombLV)
        );

    static ScriptVariableInt Flag(bool isSet) => new(isSet ? 1 : 0);

    static bool IsSet(IScriptVariable value) => value.IntValue != 0;
}
