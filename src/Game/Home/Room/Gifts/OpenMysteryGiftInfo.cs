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

    public void OnClickButtonHeart() => Start(SendHeart(_friendData!));

    protected override void OnUpdate()
    {
        if (RestTime != _shownRestTime)
            ShowHeart();
    }

    void ShowHeart()
    {
        var seconds = _shownRestTime = RestTime;
        if (_friendData is not null && seconds == 0)
            ButtonHeart.Enable(setColor: false);
        else
            ButtonHeart.Disable(setColor: false);
        TextRestTime.Object.Active = _friendData is not null && seconds > 0;
        TextRestTime.Text = $"{seconds / 60:00}:{seconds % 60:00}";
    }

    IEnumerator<Wait> SendHeart(FriendData friend)
    {
        var question = SendHeartConfirmDialog.Ask();
        yield return question;
        if (!question.IsYes)
            yield break;
        var call = ServerCall.Send(NetManager.Inst.Friend.SendHeart(friend.UserID, friend.MID, TakeReply));
        yield return call;
        if (call.Failed)
            yield break;
        var message = new BaseDialog.DialogParams(BaseDialog.DialogSize.SS) { Content = "ハートを送りました" };
        yield return new HomeDialog().Open("Dialogs/DialogRoot", DialogManager.DialogType.NONE, message);

        void TakeReply(DBResult? result)
        {
            RestTime = result?.GetValue("SEND_REST_SECONDS", 0) ?? 0;
            var record = new KpiDataFactory().CreateData<SocialKpiData>(KpiEventName.SOCIAL);
            record.SetData(SocialKpiData.L_RSN_CODE.SEND_PRESENT, friend.MID);
            DorvKpiCollectApi.CreateApi().SendEventData(record);
        }
    }
}
