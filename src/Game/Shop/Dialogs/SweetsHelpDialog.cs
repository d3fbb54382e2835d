namespace Lumo;

/// <summary>Tells how sweets are given, and what they do.</summary>
public sealed class SweetsHelpDialog : BaseDialog
{
    public const string PATH = "Dialogs/SweetsHelpDialog";

    public override void SetWindow(DialogParams param) { }
}
