namespace Lumo;

/// <summary>Shows who somebody is: name and profile picture, and the leader if the template has a place for it.</summary>
public sealed class FriendPlate : Component
{
    public Label TextName { get; set; } = null!;
    public WebPicture UserIcon { get; set; } = null!;
    public CharacterPicture? MainIcon { get; set; }

    /// <summary>None leaves the plate blank.</summary>
    public void Show(FriendData? friend) =>
        Show(friend?.Name ?? "", friend?.IconURL ?? "", friend?.MainCharacterID ?? 0);

    public void Show(InviteUserData person) => Show(person.Name, PlayerProfile.SmallIcon(person.IconURL), leader: 0);

    void Show(string name, string iconURL, int leader)
    {
        TextName.Text = name;
        UserIcon.Show(iconURL);
        MainIcon?.Show(leader);
    }
}
