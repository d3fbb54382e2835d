namespace Lumo;

/// <summary>Sells a gift for the friend whose room is being visited.</summary>
public sealed class SendMysteryGiftDialog : BaseDialog
{
    public const string Path = "Screens/FriendRoom/Dialogs/SendMysteryGiftDialog";

    public int RecieverID { get; set; }
    public string RecieverMID { get; set; } = "";

    public IEnumerator<Wait> SetUserIconAndName(string url, string name) => NotBuilt.Steps();
}
