namespace Lumo;

public sealed partial class RoomController
{
    /// <summary>The banner has got its picture.</summary>
    bool _roomEventBannerInited;
    Routine? _notifying;

    /// <summary>Has an image and a button in its child "BannerImage".</summary>
    public SceneObject RoomEventBanner { get; set; } = null!;

    /// <summary>Tells, one after the other, what the characters have learnt by growing fonder of the player.</summary>
    public Routine ReleaseActionNotification() =>
        _notifying is { HasEnded: false } ? _notifying : _notifying = Start(TellNewActions());

    static string? NoticeOf(string name, int intimacyLevel) =>
        intimacyLevel switch
        {
            2 => $"{name}と仲良しになったよ\n反応もフレンドリーな感じに\nなったみたい",
            3 => $"{name}と親友になったよ\n特別に{name}の特技を\n見せてくれる様になったよ",
            _ => null,
        };

    static IEnumerator<Wait> TellNewActions()
    {
        // More may be learnt while a notice is open. What comes as the player leaves is told on the return.
        while (!Home.IsLeaving && Data.IntimacyUpActionReleaseCharacterList is { Count: > 0 } due)
        {
            var (id, levels) = due.First();
            due.Remove(id);
            foreach (var level in levels)
            {
                if (Data.GetCharacterData(id) is { } character && NoticeOf(character.Name, level) is { } text)
                    yield return new HomeDialog().Open<ActionReleaseDialog>(ActionReleaseDialog.PATH, Fill(id, text));
            }
        }

        static Action<ActionReleaseDialog> Fill(int id, string text) =>
            dialog =>
            {
                dialog.SetContent(text);
                dialog.ShowCharacter(id);
            };
    }

    static void OpenSpecificDialogByBanner(string name)
    {
        if (name == "event")
            Footer.Start(Footer.OpenEventDialog(0));
        else if (name == "gacha")
            Footer.Start(Footer.OpenGachaDialog());
    }

    /// <summary>Hangs up one of the server's banners. If its picture doesn't come, there is none.</summary>
    IEnumerator<Wait> InitRoomBannerButton()
    {
        var banners = Data.RoomBannerData;
        if (banners.URLList.Count == 0 || !Data.User.IsPastIntro)
            yield break;
        var chosen = Luck.Decoration.Next(banners.URLList.Count);
        var (name, download) = (banners.NameList[chosen], PictureCache.Load(banners.URLList[chosen]));
        yield return download;
        if (download.Sprite is null)
            yield break;
        var image = RoomEventBanner.Need<Image>("BannerImage");
        image.Sprite = download.Sprite;
        image.SetNativeSize();
        var clicked = image.Object.Need<Button>().Clicked;
        clicked.Clear();
        clicked.Add(() =>
        {
            SoundManager.Inst.PlaySE(AppDefine.SE.DICISION);
            OpenSpecificDialogByBanner(name);
        });
        _roomEventBannerInited = true;
        RoomEventBanner.Active = !_areObjectsClosed && !IsFriendRoom;
    }
}
