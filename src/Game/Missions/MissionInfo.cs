using static Lumo.MissionConditionsType;
using static Lumo.MissionData;

namespace Lumo;

/// <summary>A row that shows a mission: its kind, goal, progress, first reward and the time that is left.</summary>
public class MissionInfo : Component
{
    /// <summary>What is counted, over all plays or within one, and its unit.</summary>
    static readonly (MissionConditionsType? Total, MissionConditionsType? Best, string Unit)[] Units =
    [
        (CONDITIONS_TYPE_SCORE_TOTAL, CONDITIONS_TYPE_SCORE_ONCE, "pt"),
        (CONDITIONS_TYPE_EXP_TOTAL, CONDITIONS_TYPE_EXP_ONCE, "EXP"),
        (CONDITIONS_TYPE_USE_ITEM_TOTAL, CONDITIONS_TYPE_USE_ITEM_ONCE, "回"),
        (CONDITIONS_TYPE_FEVER_TOTAL, CONDITIONS_TYPE_FEVER_ONCE, "回"),
        (CONDITIONS_TYPE_UNION_TOTAL, CONDITIONS_TYPE_UNION_ONCE, "個"),
        (CONDITIONS_TYPE_CHAIN_TOTAL, CONDITIONS_TYPE_CHAIN_ONCE, "Chain"),
        (CONDITIONS_TYPE_COMBO_TOTAL, CONDITIONS_TYPE_COMBO_ONCE, "Combo"),
        (CONDITIONS_TYPE_USE_SKILL_TOTAL, CONDITIONS_TYPE_USE_SKILL_ONCE, "回"),
        (CONDITIONS_TYPE_GET_COIN_TOTAL, CONDITIONS_TYPE_GET_COIN_ONCE, "コイン"),
        (CONDITIONS_TYPE_SPARK_TOTAL, CONDITIONS_TYPE_SPARK_ONCE, "個"),
        (CONDITIONS_TYPE_PLAY_TOTAL, null, "回"),
        (null, CONDITIONS_TYPE_MAX_UNION_ONCE, "個"),
        (null, CONDITIONS_TYPE_MAX_CHAIN_ONCE, "Chain"),
        (null, CONDITIONS_TYPE_MAX_COMBO_ONCE, "Combo"),
    ];

    /// <summary>The mission whose time is counted down, and the whole seconds that the row shows of it.</summary>
    IMissionLimitTime? _limited;
    long _secondsShown;

    public bool IsGrayColor
    {
        get => Object.Need("BlackPlate").Active;
        set => Object.Need("BlackPlate").Active = value;
    }

    public static string GetCurrentText(MissionConditionsType conditionsType, long value, long clearValue) =>
        value >= clearValue
            ? "達成済み"
            : Array.Find(Units, row => row.Total == conditionsType || row.Best == conditionsType) switch
            {
                { Unit: null } => "",
                var row => $"{(row.Total == conditionsType ? "合計：" : "最高：")}{value}{row.Unit}",
            };

    /// <param name="panelNo">The number on a panel's row, from 1.</param>
    public virtual void SetMissionInfo(MissionBase mission, int panelNo)
    {
        var isCleared = mission.Value >= mission.ClearValue;
        Object.Need<Label>("TextDetail").Text = mission.Detail.Replace("<br>", "\n", StringComparison.Ordinal);
        Object.Need<Label>("TextCurrent").Text = GetCurrentText(
            mission.ConditionsType,
            mission.Value,
            mission.ClearValue
        );
        Object.Need("ImageClear").Active = IsGrayColor = isCleared;
        ShowReward(mission.IncentiveList[0]);
        _limited = ShowKind(mission);
        if (isCleared)
            _limited = null;
        Object.Need("TextTimeLeft").Active = _limited is not null;
        _secondsShown = -1;
        UpdateTimeLeftText();
    }

    protected override void OnUpdate() => UpdateTimeLeftText();

    /// <returns>The mission, if its kind has a time limit.</returns>
    IMissionLimitTime? ShowKind(MissionBase mission)
    {
        if (mission is not NormalMission normal)
        {
            NotBuilt.Warn();
            return null;
        }
        var isDaily = normal.MissionType == MissionType.TYPE_DAILY;
        var kind = Object.Need<Label>("TextType");
        (kind.Text, kind.FontSize) = isDaily ? ("デイリー", 23) : ("総合", 28);
        return isDaily ? normal : null;
    }

    void ShowReward(MissionIncentive reward) =>
        Object.Need<Image>("IncentiveImage").Sprite = ResourceManager.Inst.GetIcon(
            reward.ObjectType,
            reward.ObjectID,
            ResourceManager.Size.L
        );

    void UpdateTimeLeftText()
    {
        if (_limited?.TimeLeft is not { } left)
            return;
        if (left < TimeSpan.Zero)
            (left, _limited, IsGrayColor) = (TimeSpan.Zero, null, true);
        if ((long)left.TotalSeconds == _secondsShown)
            return;
        _secondsShown = (long)left.TotalSeconds;
        Object.Need<Label>("TextTimeLeft").Text = $"{left.Hours}:{left.Minutes:00}:{left.Seconds:00}";
    }
}
