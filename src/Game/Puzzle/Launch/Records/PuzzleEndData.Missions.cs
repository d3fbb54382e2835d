/*
 * Reads which missions a play has cleared and reports each of them to the analytics.
 * PuzzleEndData.SetData fills ClearMission first and calls the sending method as its last step, so
 * the lists are complete by then.
 */
namespace Lumo;

public sealed partial class PuzzleEndData
{
    void SendKpiDataForClearMissionIfNeeded()
    {
        // A tutorial play reports no missions at all.
        if (PlayMode == PuzzleSetupInfo.PuzzlePlayMode.TUTORIAL)
            return;
        foreach (var mission in ClearMission.NormalMissionList)
            AchievementKpiData.Send(record => record.SetDataForNormalMission(mission));
        // The panel numbers refer to the first sheet only; without a sheet, they are skipped and
        // the character missions still follow.
        if (ClearMission.PanelMissionInfoList is [var sheet, ..])
        {
            foreach (var panelNo in ClearMission.ClearPanelNoList)
                AchievementKpiData.Send(record => record.SetDataForPanelMission(sheet.PanelMissionList[panelNo]));
        }
        foreach (var mission in ClearMission.CharacterMissionList)
            AchievementKpiData.Send(record => record.SetDataForCharacterMission(mission));
    }

    /// <summary>The missions that this play has cleared.</summary>
    public sealed class ClearMissionData : MissionData
    {
        public bool IsPanelMissionAllClear { get; set; }

        /// <summary>The cleared panels, as indexes into the first sheet's panels.</summary>
        public int[] ClearPanelNoList { get; set; } = [];

        /// <summary>
        /// Returns the base type, so PuzzleEndData creates the object first and calls this for its
        /// effect.
        /// </summary>
        public override MissionData SetData(DBResult r)
        {
            IsPanelMissionAllClear = r.GetValue("IS_PANEL_MISSION_ALL_CLEAR", 0) == 1;
            ClearPanelNoList = r.GetNumbers("CLEAR_PANEL_NO_LIST");
            return base.SetData(r);
        }
    }
}
