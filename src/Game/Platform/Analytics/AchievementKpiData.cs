namespace Lumo;

/// <summary>A cleared mission or a completed event.</summary>
public sealed class AchievementKpiData() : KpiDataBase(KpiEventName.ACHIEVEMENT)
{
    const int BeginnerSheet = 1;

    public enum L_TAG_CODE
    {
        ACHIEVEMENT = 0,
        MISSION = 1,
    }

    public enum L_ARLT_CODE
    {
        SUCCESS = 0,
    }

    public string L_TAG { get; private set; } = "";

    /// <summary>The category, the name and the result.</summary>
    public string L_CAT { get; private set; } = "";
    public string L_ANM { get; private set; } = "";
    public string L_ARLT { get; private set; } = "";

    /// <summary>Makes a record, has it filled and sends it.</summary>
    public static void Send(Action<AchievementKpiData> fill)
    {
        var record = new AchievementKpiData();
        fill(record);
        record.Send();
    }

    public void SetDataForNormalMission(MissionData.NormalMission mission) =>
        SetMission($"{mission.MissionType}", mission.ConditionsType);

    public void SetDataForPanelMission(MissionData.PanelMission mission) =>
        SetMission("TYPE_PANEL", mission.ConditionsType);

    public void SetDataForTutorialMission(MissionData.TutorialMission mission) =>
        SetMission("TYPE_TUTORIAL", mission.ConditionsType);

    public void SetDataForCharacterMission(MissionData.CharacterMission mission) =>
        SetMission("TYPE_CHARACTER", mission.ConditionsType);

    public void SetDataForEventGrowMission(EventDataGrow eventData) =>
        SetMission("TYPE_EVENT_GROW", (MissionConditionsType)eventData.ConditionsType);

    public void SetDataForEventMapMission(EventDataMap eventData) =>
        SetMission("TYPE_EVENT_MAP", (MissionConditionsType)eventData.ConditionsType);

    public void SetDataForEventGaugeMission(EventDataGauge eventData) =>
        SetData(L_TAG_CODE.MISSION, "TYPE_EVENT_GAUGE", $"CONDITIONS_TYPE_REACH_TO_LV{eventData.GaugeLV + 1}");

    public void SetDataForEventBoss(EventDataBoss eventData) =>
        SetData(L_TAG_CODE.MISSION, "TYPE_EVENT_BOSS", $"CONDITIONS_TYPE_DEFEAT_BOSS_LV{eventData.LV}");

    public void SetDataForEventAllClear(string category) => SetData(L_TAG_CODE.ACHIEVEMENT, category, "ALL_CLEAR");

    public void SetDataForBingo(int sheetID, int clearBingoID) =>
        SetData(L_TAG_CODE.MISSION, "TYPE_BINGO", $"CLEAR_BINGO_SHEET_{sheetID}_NUMBER_{clearBingoID}");

    public void SetDataForBeginnerBingo(int clearBingoID) => SetDataForBingo(BeginnerSheet, clearBingoID);

    public void SetData(L_TAG_CODE tag, string category, string achievementName) =>
        (L_TAG, L_CAT, L_ANM) = (tag.ToString(), category, achievementName);

    public override void Clear() => (L_TAG, L_CAT, L_ANM, L_ARLT) = ("", "", "", "");

    protected override void OnGetJsonData()
    {
        base.OnGetJsonData();
        L_ARLT = nameof(L_ARLT_CODE.SUCCESS);
    }

    void SetMission(string category, MissionConditionsType condition) =>
        SetData(L_TAG_CODE.MISSION, category, condition.ToString());
}
