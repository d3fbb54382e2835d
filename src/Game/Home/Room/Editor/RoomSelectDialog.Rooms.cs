using static Lumo.AppDefine;

namespace Lumo;

public sealed partial class RoomSelectDialog
{
    public const int COIN_RELEASE_ROOM = 100_000;

    const string RoomPage = "Screens/Furniture/Texts/RoomNameText";

    int _shownCoins = -1;

    /// <summary>Covers the room while the list shows the one that is still to be bought.</summary>
    public SceneObject ReleasePanel { get; set; } = null!;

    bool IsLockedRoomSelected => _selectedRoomID > Data.User.RoomRelease;

    /// <summary>Lists the open rooms, and the next one to be bought.</summary>
    void ReturnRoomSelectMode()
    {
        Select(FurnitureSlot.None);
        ModeMessage.Text = "ルーム選択中";
        Rebuild(AddRoomPages, _selectedRoomID - 1);
        ShowLock();
    }

    static void AddRoomPages(SceneObject content)
    {
        for (var roomID = 1; roomID <= Math.Min(Data.User.RoomRelease + 1, ROOM_MAX); roomID++)
        {
            var page = Template.Load(RoomPage)!.Create(content);
            page.Need<Label>("Text").Text = $"ルーム{roomID}";
            page.Need("Lock").Active = roomID > Data.User.RoomRelease;
            page.Need("Home").Active = roomID == Data.User.RoomID;
        }
    }

    void OnChangePage(int page)
    {
        if (_selectedFurnitureType != FurnitureSlot.None || page + 1 == _selectedRoomID)
            return;
        _selectedRoomID = page + 1;
        ShowLock();
        if (!IsLockedRoomSelected)
            LoadSelectedRoom();
    }

    void LoadSelectedRoom()
    {
        LoadingIconManager.Inst.Show();
        Furniture.InitSpecificFurniture(SelectedLayout, LoadingIconManager.Inst.Hide);
    }

    /// <summary>A room that is not open yet can only be bought, or left by the list.</summary>
    void ShowLock()
    {
        var isLocked = IsLockedRoomSelected;
        ReleasePanel.Active = isLocked;
        TextMessage.Active = !isLocked;
        SetCenter(isLocked ? new(ButtonName.CenterRoomRelease, () => Start(AskToRelease())) : null);
        Home.FooterController.ButtonLeft.Object.Active = !isLocked;
        Home.FooterController.ButtonRight.Object.Active = !isLocked;
    }

    /// <summary>The editor has no header, so the panel shows the coins. A visit to the shop may change them.</summary>
    void ShowCoins()
    {
        if (_shownCoins == Data.UserSecondCoin.Total)
            return;
        _shownCoins = Data.UserSecondCoin.Total;
        ReleasePanel.Need<Label>("TextCoins").Text = $"{_shownCoins:N0}";
        ReleasePanel.Need<Label>("Amount").Text = $"{COIN_RELEASE_ROOM:N0}";
    }

    IEnumerator<Wait> AskToRelease()
    {
        if (Data.UserSecondCoin.Total <= COIN_RELEASE_ROOM)
        {
            ShopLessCostDialog.OfferCoins();
            yield break;
        }
        var question = Prompt.Ask($"{COIN_RELEASE_ROOM}コインで\nルームを開放しますか？", DialogSize.S);
        yield return question;
        if (question.IsYes)
            yield return Start(ReleaseRoom());
    }

    IEnumerator<Wait> ReleaseRoom()
    {
        var call = ServerCall.Send(NetManager.Inst.Furniture.ReleaseRoom());
        yield return call;
        if (call.Failed)
            yield break;
        SetCurrentFurnitureData(Data.User.RoomRelease);
        LoadSelectedRoom();
        Home.HeaderController.Refresh();
        new HomeDialog().Tell($"ルーム{_selectedRoomID}を開放しました", DialogSize.S);
    }
}
