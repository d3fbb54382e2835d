namespace Lumo;

/// <summary>A friend's row in the list for begging: the button, or the time until it can be pressed again.</summary>
public sealed class BegFriendItem : Component
{
    FriendData _friendData = null!;
    SendBegDialog _dialog = null!;

    /// <summary>The rest that the row shows, so that its text is made anew only once a second.</summary>
    int _shownRest;

    public FriendPlate Friend { get; set; } = null!;
    public ButtonController ButtonBeg { get; set; } = null!;
    public SceneObject RestTime { get; set; } = null!;
    public Label TextRestTime { get; set; } = null!;

    public void Setup(FriendData data, SendBegDialog dialog)
    {
        (_friendData, _dialog) = (data, dialog);
        Friend.Show(data);
        ShowRest(dialog.RestSecondsOf(data));
    }

    public void OnClickButtonBeg()
    {
        Log.Info("おねだりボタン");
        _dialog.Start(_dialog.Beg(_friendData));
    }

    protected override void OnUpdate()
    {
        if (_dialog.RestSecondsOf(_friendData) is var seconds && seconds != _shownRest)
            ShowRest(seconds);
    }

    void ShowRest(int seconds)
    {
        _shownRest = seconds;
        RestTime.Active = seconds > 0;
        TextRestTime.Text = DateText.MinutesAndSeconds(seconds);
        ButtonBeg.SetEnabled(seconds <= 0);
    }
}
