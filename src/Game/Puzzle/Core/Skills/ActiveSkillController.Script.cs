using System.Globalization;
using Tamrin.Ralto.Tessel;

namespace Lumo;

// The skill as its script sees it: no piece, but with variables of its own.
public sealed partial class ActiveSkillController : IPieceController
{
    /// <summary>The variables that scripts may set.</summary>
    static readonly Dictionary<string, Action<ActiveSkillController, IScriptVariable>> Setters = new()
    {
        ["COMBO_UP_COUNT"] = static (_, value) => Settings.SkillComboUpCount = value.IntValue,
        ["SCORE_UP_RATIO"] = static (_, value) => Settings.SkillScoreUpRatio = value.FloatValue,
        ["COIN_UP_RATIO"] = static (_, value) => Settings.SkillCoinUpRatio = value.FloatValue,
        ["GAME_TIME"] = static (_, value) => SetClock(value.FloatValue),
        ["COIN"] = static (_, value) => Play.Coin.Value = long.Parse(value.StringValue, CultureInfo.InvariantCulture),
        ["GAME_TIME_SCALE"] = static (_, value) => Settings.SkillGameTimeScale = value.FloatValue,
        ["BOMB_TIME_SCALE"] = static (_, value) => Settings.SkillBombTimeScale = value.FloatValue,
        ["BOMB_LV2_COUNT"] = static (_, value) => Settings.BombLV2BombCount = value.IntValue,
        ["BOMB_LV3_COUNT"] = static (_, value) => Settings.BombLV3BombCount = value.IntValue,
        ["AUTO_UNION"] = static (_, value) => Settings.SkillAutoUnion = value.IntValue != 0,
        ["SKILL_POWER"] = static (skill, value) => skill.SetPower(value.IntValue),
    };

    public bool IsSparked => Status.ScoreLink.IsSparked;

    static PuzzleSettings Settings => Play.Settings;

    public IScriptVariable? OnGetVariable(string key) =>
        key switch
        {
            "IS_BOMB" or "IS_MOVING" or "IS_UNION" => throw new ScriptVariableException(
                key + "は指定された場所では使用できません。"
            ),
            "ARG1" => new ScriptVariableInt(Profile.ActiveSkill.Arg1),
            "ARG2" => new ScriptVariableInt(Profile.ActiveSkill.Arg2),
            "ARG3" => new ScriptVariableInt(Profile.ActiveSkill.Arg3),
            "INTIMACY_LV" => new ScriptVariableInt(_intimacyLV),
            "ANIMATION_LEFT_TIME" => new ScriptVariableFloat(Character.MotionTimeLeft),
            "COMBO_UP_COUNT" => new ScriptVariableInt(Settings.SkillComboUpCount),
            "SCORE_UP_RATIO" => new ScriptVariableFloat(Settings.SkillScoreUpRatio),
            "COIN_UP_RATIO" => new ScriptVariableFloat(Settings.SkillCoinUpRatio),
            "GAME_TIME" => new ScriptVariableFloat(Play.GameTime.Value),
            "COIN" => new ScriptVariableInt((int)Play.Coin.Value),
            "GAME_TIME_SCALE" => new ScriptVariableFloat(Settings.SkillGameTimeScale),
            "BOMB_TIME_SCALE" => new ScriptVariableFloat(Settings.SkillBombTimeScale),
            "BOMB_LV2_COUNT" => new ScriptVariableInt(Settings.BombLV2BombCount),
            "BOMB_LV3_COUNT" => new ScriptVariableInt(Settings.BombLV3BombCount),
            "AUTO_UNION" => new ScriptVariableInt(Settings.SkillAutoUnion ? 1 : 0),
            "SKILL_POWER" => new ScriptVariableInt(_power.Value),
            "MAX_SKILL_POWER" => new ScriptVariableInt(Profile.ActiveSkill.NeedSP),
            "LAST_USE_SKILL_POWER" => new ScriptVariableInt(_lastUsePower),
            "TOTAL_PIECE_COUNT" => new ScriptVariableInt(Play.DataAdapter.Piece.TotalPieceCount),
            _ => Play.OnGetVariable(key),
        };

    public bool OnSetVariable(string key, IScriptVariable value)
    {
        if (!Setters.TryGetValue(key, out var set))
            return Play.OnSetVariable(key, value);
        set(this, value);
        return true;
    }

    static void SetClock(float seconds)
    {
        var gain = seconds - Play.GameTime.Value;
        if (gain > 0)
            Play.GameTime.Increase(gain);
        else if (gain < 0)
            Play.GameTime.Decrease(-gain);
    }
}
