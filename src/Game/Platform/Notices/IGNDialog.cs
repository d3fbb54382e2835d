namespace Lumo;

/// <summary>The board of the game's notices.</summary>
public sealed class IGNDialog : BaseDialog
{
    public const string Path = "Dialogs/IGNDialog";

    /// <summary>The category that holds every notice.</summary>
    public const string All = "All";

    public IEnumerator<Wait> CreateButtons(string category) => NotBuilt.Steps();

    public void DisableDisplayToggle() => NotBuilt.Warn();
}
