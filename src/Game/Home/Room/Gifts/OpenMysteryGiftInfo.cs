namespace Lumo;

/// <summary>The row of a friend who has sent a gift, with a button that sends a heart back.</summary>
public sealed class OpenMysteryGiftInfo : Component
{
    const int DateLength = 10;

    FriendData? _friendData;
    DateTime _restTime;
    int _shownRestTime = -1;

    public Label TextName { get; set; } = null!;
    public Label TextTime { get; set; } = null!;
    public Label TextRestTime { get; set; } = null!;
    public WebPicture UserIcon { get; set; } = null!;
    public Image MainIcon { get; set; } = null!;
    public ButtonController ButtonHeart { get; set; } = null!;

    /// <summary>The seconds until a heart can be sent. They run down by the device's clock.</summary>
    public int RestTime
    {
        get => Math.Max((int)(_restTime - Time.Date).TotalSeconds, 0);
        set => _restTime = Time.Date.AddSeconds(value);
    }

    /// <summary>Of a sender who is no friend any more, only the date is shown.</summary>
    public IEnumerator<Wait> SetData(int ID, string time, int restTime)
    {
        TextTime.Text = time[..Math.Min(time.Length, DateLength)].Replace('-', '/');
        _friendData = Common.Inst.Data.FriendDataList.Find(friend => friend.UserID == ID);
        RestTime = restTime;
        ShowHeart();
        if (_friendData is not { } sender)
            yield break;
        TextName.Text = sender.Name;
        UserIcon.Show(sender.IconURL);
        var characters = CharacterResourceManager.Inst;
        yield return characters.LoadCharacterSpriteDirectly(sender.MainCharacterID);
        MainIcon.Sprite = characters.GetCharacterSprite(sender.MainCharacterID, CharacterResource.SpriteType.LARGE);
        MainIcon.Object.Active = MainIcon.Sprite is not null;
    }

    public void OnClickButtonHeart() =>
        Start(FriendHeart.Send(_friendData!.UserID, _friendData.MID, (restSeconds, _) => RestTime = restSeconds));

    protected override void OnUpdate()
    {
        if (RestTime != _shownRestTime)
            ShowHeart();
    }

    void ShowHeart()
    {
        var seconds = _shownRestTime = RestTime;
        ButtonHeart.SetEnabled(_friendData is not null && seconds == 0);
        TextRestTime.Object.Active = _friendData is not null && seconds > 0;
        TextRestTime.Text = DateText.MinutesAndSeconds(seconds);
    }
}
