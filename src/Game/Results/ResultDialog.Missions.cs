namespace Lumo;

// The missions and panels that a play has cleared.
public sealed partial class ResultDialog
{
    IEnumerable<IEnumerator<Wait>> PanelSteps() =>
        _endData.ClearMission.ClearPanelNoList.Length > 0 ? [ClearPanelMission()] : [];

    static IEnumerator<Wait> ClearNormalMission(MissionData.NormalMission mission) => NotBuilt.Steps();

    static IEnumerator<Wait> ClearCharacterMission(MissionData.CharacterMission mission) => NotBuilt.Steps();

    static IEnumerator<Wait> ClearPanelMission() => NotBuilt.Steps();
}
