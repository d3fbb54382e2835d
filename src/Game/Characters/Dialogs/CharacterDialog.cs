namespace Lumo;

/// <summary>The list of the player's characters.</summary>
public sealed class CharacterDialog : BaseDialog
{
    public const string Path = "Screens/Character/Dialogs/CharacterDialog";

    public IEnumerator<Wait> InitContents() => NotBuilt.Steps();
}
