namespace Lumo;

/// <summary>The friends who can be begged for a heart.</summary>
public sealed class SendBegDialog : BaseDialog
{
    public const string Path = "Screens/Friend/Dialogs/SendBegDialog";

    /// <param name="restsUntil">By user id: when that friend can be begged again.</param>
    public void Setup(Dictionary<int, DateTime> restsUntil) => NotBuilt.Warn();
}
