namespace Lumo;

/// <summary>The present box.</summary>
public sealed class PresentDialog : BaseDialog
{
    public const string Path = "Screens/Present/Dialogs/PresentDialog";

    public IEnumerator<Wait> InitButtons(List<PresentData> presentDataList) => NotBuilt.Steps();
}
