namespace Lumo;

/// <summary>Celebrates one cleared mission.</summary>
public sealed class ResultMissionDialog : BaseDialog
{
    public const string Path = "Screens/Result/Dialogs/ResultMissionDialog";

    /// <summary>The performance is over.</summary>
    public Listeners OnFinish { get; } = new();

    public void SetNormalMissionData(MissionData.NormalMission mission) => NotBuilt.Warn();

    public void SetTutorialMissionData(MissionData.TutorialMission mission) => NotBuilt.Warn();
}
