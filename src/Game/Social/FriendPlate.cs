namespace Lumo;

/// <summary>Shows who somebody is: the name, the profile picture and the leader.</summary>
public sealed class FriendPlate : Component
{
    /// <summary>What a row shows once it comes near the view of its list.</summary>
    (ScrollView List, string IconURL, int Leader)? _waiting;

    public Label TextName { get; set; } = null!;
    public WebPicture UserIcon { get; set; } = null!;
    public CharacterPicture? MainIcon { get; set; }

    /// <summary>None leaves the plate blank.</summary>
    public void Show(FriendData? friend) =>
        Show(friend?.Name ?? "", friend?.IconURL ?? "", friend?.MainCharacterID ?? 0);

    public void Show(InviteUserData person) => Show(person.Name, PlayerProfile.SmallIcon(person.IconURL), leader: 0);

    /// <param name="list">A row of this list fetches its pictures only when it comes near the view.</param>
    public void Show(string name, string iconURL, int leader, ScrollView? list = null)
    {
        TextName.Text = name;
        _waiting = list is null ? null : (list, iconURL, leader);
        if (list is null)
            ShowPictures(iconURL, leader);
        else
            ShowPictures("", leader: 0);
    }

    protected override void OnUpdate()
    {
        if (_waiting is not var (list, iconURL, leader) || !list.IsNearView(Place))
            return;
        _waiting = null;
        ShowPictures(iconURL, leader);
    }

    void ShowPictures(string iconURL, int leader)
    {
        UserIcon.Show(iconURL);
        MainIcon?.Show(leader);
    }
}
