namespace Lumo;

// The missions and panels that a play has cleared.
public sealed partial class ResultDialog
{
    IEnumerable<IEnumerator<Wait>> PanelSteps() =>
        _endData.ClearMission.ClearPanelNoList.Length > 0 ? [ClearPanelMission()] : [];

    static IEnumerator<Wait> ClearMission(MissionData.MissionBase mission)
    {
        yield return ResultMissionDialog.Show(mission);
    }

    IEnumerable<IEnumerator<Wait>> MissionSteps() =>
        [
            .. _endData.ClearMission.NormalMissionList.Select(ClearMission),
            .. _endData.ClearMission.CharacterMissionList.Select(ClearMission),
        ];

    /// <summary>The close button comes when the last panel has been celebrated.</summary>
    IEnumerator<Wait> ClearPanelMission()
    {
        var step = new HomeDialog { Center = null };
        yield return step.Open<MissionDialog>(MissionDialog.PATH, dialog =>
            dialog.SetClearPanelMission(_endData.ClearMission, OfferClose)
        );

        void OfferClose() => step.Set(HomeManager.Inst!.FooterController.ButtonCenter, FooterEntry.Close);
    }
}
