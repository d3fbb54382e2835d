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

    MissionIncentive? _reward;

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
        ShowProgress(mission);
        ShowKind(mission, panelNo);
        ShowReward(mission.IncentiveList.FirstOrDefault());
        Object.Need("ImageClear").Active = IsGrayColor = isCleared;
        var isLimited = mission is CharacterMission or NormalMission { MissionType: MissionType.TYPE_DAILY };
        _limited = isLimited && !isCleared ? (IMissionLimitTime)mission : null;
        Object.Need("TextTimeLeftPlate").Active = _limited is not null;
        _secondsShown = -1;
        UpdateTimeLeftText();
    }

    public void OnTapIncentive()
    {
        if (_reward is not { } reward)
            return;
        SoundManager.Inst.PlaySE(AppDefine.SE.DICISION);
        MissionIncentiveDetailDialog.Show(reward);
    }

    protected override void OnUpdate() => UpdateTimeLeftText();

    void ShowProgress(MissionBase mission)
    {
        var text = GetCurrentText(mission.ConditionsType, mission.Value, mission.ClearValue);
        Object.Need<Label>("TextCurrent").Text = text;
        Object.Need<Image>("GaugeFill").FillAmount = Math.Min(
            1,
            (float)mission.Value / Math.Max(mission.ClearValue, 1)
        );
    }

    void ShowKind(MissionBase mission, int panelNo)
    {
        Object.Need("ImagePlateNormal").Active = mission is NormalMission;
        Object.Need("ImagePlateCharacter").Active = mission is CharacterMission;
        Object.Need("ImagePlatePanel").Active = mission is PanelMission;
        Object.Need<Label>("TextNo").Text = $"{panelNo}";
        if (mission is CharacterMission wish)
            Object.Need<CharacterPicture>("ImageObject").Show(wish.CharacterID);
        if (mission is not NormalMission normal)
            return;
        var isDaily = normal.MissionType == MissionType.TYPE_DAILY;
        var (label, look) = (Object.Need<Label>("TextType"), isDaily ? "daily" : "normal");
        (label.Text, label.FontSize) = isDaily ? ("デイリー", 23) : ("総合", 28);
        Object.Need<Image>("ImagePlateNormal").Sprite = ResourceManager.Inst.GetSprite($"ui_mission_plate_{look}");
        Object.Need<Image>("ImageType").Sprite = ResourceManager.Inst.GetSprite($"ui_mission_icon_{look}");
    }

    void ShowReward(MissionIncentive? reward)
    {
        _reward = reward;
        var icon = Object.Need<Image>("IncentiveImage");
        icon.Sprite = reward is null
            ? null
            : ResourceManager.Inst.GetIcon(reward.ObjectType, reward.ObjectID, ResourceManager.Size.L);
        icon.Object.Active = icon.Sprite is not null;
        Object.Need<Label>("TextIncentive").Text = $"×{reward?.Amount:N0}";
    }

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
