namespace Lumo;

/// <summary>Tells of the mission that a character gives at the day's first stroke.</summary>
public sealed class CharacterMissionStartDialog : BaseDialog
{
    public const string PATH = "Screens/Mission/Dialogs/CharacterMissionStartDialog";

    public static IEnumerator<Wait> Open(int characterID, MissionData mission) => NotBuilt.Steps();
}
