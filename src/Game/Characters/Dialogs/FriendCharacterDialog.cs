namespace Lumo;

/// <summary>Shows the friend's character who visits the room.</summary>
public sealed class FriendCharacterDialog : BaseDialog
{
    public const string Path = "Screens/Home/FriendCharacterDialog";

    public IEnumerator<Wait> LoadFriendCharacterData() => NotBuilt.Steps();
}
