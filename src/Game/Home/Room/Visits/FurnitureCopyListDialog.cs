namespace Lumo;

/// <summary>Asks whether to buy the furniture that a copy of a friend's room needs.</summary>
public sealed class FurnitureCopyListDialog : BaseDialog
{
    public const string PATH = "Screens/FriendRoom/Dialogs/FurnitureCopyListDialog";

    /// <summary>Shows one warning at most: that of furniture which is not sold goes first.</summary>
    /// <param name="list">The names of the pieces, one a line.</param>
    public void SetContent(string list, int price, bool containsNoSaleFurniture, bool canNotBuyAll)
    {
        _window.Need("TextImage1").Active = canNotBuyAll && !containsNoSaleFurniture;
        _window.Need("TextImage2").Active = containsNoSaleFurniture;
        _window.Need<Label>("ListText").Text = list;
        _window.Need<Label>("TextPrice").Text = $"{price}";
    }
}
