namespace Lumo;

/// <summary>A friend's row in the list for begging: the button, or the time until it can be pressed again.</summary>
public sealed class BegFriendItem : Component
{
    FriendData _friendData = null!;
    SendBegDialog _dialog = null!;

    public FriendPlate Friend { get; set; } = null!;
    public RestingButton ButtonBeg { get; set; } = null!;

    public void Setup(FriendData data, SendBegDialog dialog)
    {
        (_friendData, _dialog) = (data, dialog);
        Friend.Show(data.Name, data.IconURL, leader: 0, Object.GetInParents<ScrollView>());
        ButtonBeg.Watch(() => dialog.RestSecondsOf(data));
    }

    public void OnClickButtonBeg()
    {
        Log.Info("おねだりボタン");
        _dialog.Start(_dialog.Beg(_friendData));
    }
}
