namespace Lumo;

// The missions and panels that a play has cleared.
public sealed partial class ResultDialog
{
    IEnumerable<IEnumerator<Wait>> PanelSteps() =>
        _endData.ClearMission.ClearPanelNoList.Length > 0 ? [ClearPanelMission()] : [];

    IEnumerator<Wait> ClearMissions()
    {
        var cleared = _endData.ClearMission;
        yield return ResultMissionDialog.Show([.. cleared.NormalMissionList, .. cleared.CharacterMissionList]);
    }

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
