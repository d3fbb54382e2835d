namespace Lumo;

public sealed partial class PuzzleEndData
{
    void SendKpiDataForClearMissionIfNeeded()
    {
        if (PlayMode == PuzzleSetupInfo.PuzzlePlayMode.TUTORIAL)
            return;
        var analytics = DorvKpiCollectApi.CreateApi();
        var achievement = new KpiDataFactory().CreateData<AchievementKpiData>(KpiEventName.ACHIEVEMENT);
        Send(ClearMission.NormalMissionList, achievement.SetDataForNormalMission);
        if (ClearMission.PanelMissionInfoList is [var sheet, ..])
            Send(
                ClearMission.ClearPanelNoList.Select(no => sheet.PanelMissionList[no]),
                achievement.SetDataForPanelMission
            );
        Send(ClearMission.CharacterMissionList, achievement.SetDataForCharacterMission);

        void Send<T>(IEnumerable<T> missions, Action<T> fill)
        {
            foreach (var mission in missions)
            {
                fill(mission);
                analytics.SendEventData(achievement);
            }
        }
    }

    /// <summary>The missions that this play has cleared.</summary>
    public sealed class ClearMissionData : MissionData
    {
        public bool IsPanelMissionAllClear { get; set; }

        /// <summary>The cleared panels, as indexes into the first sheet's panels.</summary>
        public int[] ClearPanelNoList { get; set; } = [];

        public override MissionData SetData(DBResult r)
        {
            IsPanelMissionAllClear = r.GetValue("IS_PANEL_MISSION_ALL_CLEAR", 0) == 1;
            ClearPanelNoList = r.GetNumbers("CLEAR_PANEL_NO_LIST");
            return base.SetData(r);
        }
    }
}
