namespace Lumo;

/// <summary>The list of missions.</summary>
public sealed class MissionDialog : BaseDialog
{
    public const string Path = "Screens/Mission/Dialogs/MissionDialog";

    public IEnumerator<Wait> OpenHowToPlayDialog() => NotBuilt.Steps();
}
