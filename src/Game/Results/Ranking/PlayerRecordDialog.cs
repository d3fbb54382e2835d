namespace Lumo;

/// <summary>The player's own profile and best plays.</summary>
public sealed class PlayerRecordDialog : BaseDialog
{
    public const string PATH = "Screens/Home/PlayerRecordDialog";
}
