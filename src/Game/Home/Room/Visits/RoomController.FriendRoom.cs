using static Lumo.AppDefine;

namespace Lumo;

public sealed partial class RoomController
{
    /// <summary>The friend's room that is being visited.</summary>
    RoomData? _friendRoom;

    /// <summary>A copy or a gift, for which the header shows the player's balances.</summary>
    Routine? _spending;

    /// <summary>Has the friend's name in its child "Text".</summary>
    public SceneObject FriendRoomBanner { get; set; } = null!;

    static FooterController Footer => Home.FooterController;
    static FurnitureManager Furniture => Home.FurnitureManager;

    /// <summary>
    /// Fetches a friend's room and goes there. If the server refuses, everything stays as it was. Otherwise the room is
    /// rebuilt behind the open dialogs, and seen once they have closed.
    /// </summary>
    public partial Routine VisitFriend(int friendUserID) => Start(GoToFriend(friendUserID));

    /// <summary>A visit has no header, and its own three buttons.</summary>
    public void InitFriendRoom(RoomData roomData)
    {
        _friendRoom = roomData;
        RoomOwnerID = roomData.UserID;
        IsCanGiveFriendCandy = roomData.canGiveSweets;
        _canTouchFriendChara = roomData.canTouch;
        RefreshAllSweets();
        ShowHeader(isShown: false);
        RoomEventBanner.Hide();
        FriendRoomBanner.Need<Label>("Text").Text = roomData.Name;
        Home.ChangeDisplayMode(DisplayMode.FRIEND_ROOM);
        Footer.BeforeOpenDialog();
        Footer.ButtonLeft.Add(ButtonName.SideCopyRoom, SortOrder.NORMAL, () => Spend(AskToCopy()));
        Footer.ButtonRight.Add(ButtonName.SideMysteryGift, SortOrder.NORMAL, () => Spend(OfferGift(roomData)));
        Footer.ButtonCenter.Add(ButtonName.CenterBack, SortOrder.NORMAL, () => Start(GoBackHome()));
    }

    /// <summary>The screen of the friend whose character visits. That character stands still meanwhile.</summary>
    public Routine OpenFriendInfoDialog() => Start(ShowFriendInfo());

    static IEnumerator<Wait> ShowFriendInfo()
    {
        // The caller stops the character after this call, and the restart must not come before that.
        yield return Wait.Frame;
        yield return new HomeDialog { Mode = DisplayMode.FRIEND_DIALOG }.Open<FriendCharacterDialog>(
            FriendCharacterDialog.PATH,
            static dialog => dialog.Start(dialog.LoadFriendCharacterData())
        );
        Characters.FriendCharacter?.RestartStateTransition();
    }

    static RoomData ReadFriendRoom(DBResult result, FriendData friend)
    {
        var room = result.GetRecord<RoomData>("FRIEND_FURNITURE_POSITION_LIST") ?? new();
        (room.UserID, room.Name) = (friend.UserID, friend.Name);
        (room.MainCharacterID, room.SubCharacterID) = (friend.MainCharacterID, friend.SubCharacterID);
        room.canGiveSweets = result.GetValue("CAN_GIVE_CANDY", 0) == 1;
        room.canTouch = result.GetValue("CAN_TOUCH", 0) == 1;
        room.containsNoSaleFurniture = result.GetValue("CONTAINS_NO_SALE", 0) == 1;
        return room;
    }

    /// <summary>Unlike other lists, this one is a map that counts from 1.</summary>
    static List<ShopFurnitureData> ReadNewFurniture(DBResult result) =>
        [
            .. Enumerable
                .Range(1, Math.Max(result.GetValue("NEW_FURNITURE_NUM", 0), 0))
                .Select(number => result.GetNestResult("NEW_FURNITURE_LIST")?.GetRecord<ShopFurnitureData>($"{number}"))
                .OfType<ShopFurnitureData>(),
        ];

    IEnumerator<Wait> GoToFriend(int friendUserID)
    {
        if (Data.GetFriend(friendUserID) is not { } friend)
            yield break;
        using var busy = new Busy();
        DBResult? result = null;
        yield return ServerCall.Send(NetManager.Inst.Friend.GetFriendRoomData(friendUserID, reply => result = reply));
        if (result is null)
            yield break;
        Furniture.NewFurnitureList = ReadNewFurniture(result);
        var isFromRanking = Home.GetDisplayMode() == DisplayMode.RANKING;
        Home.RankingController.Hide();
        CharacterResourceManager.Inst.SaveResource();
        yield return Home.Start(Home.InitRoom(RoomMode.FRIEND_ROOM, ReadFriendRoom(result, friend)));
        if (Home.IsLeaving)
            yield break;
        var closing = DialogManager.Inst.DeleteDialogAll();
        // As dialogs begin to close, they give back the mode that they have found.
        yield return Wait.While(static () => Home.OpenDialogs.Count > 0);
        Home.ChangeDisplayMode(DisplayMode.FRIEND_ROOM);
        yield return closing;
        if (isFromRanking)
            SoundManager.Inst.PlaySE(SE.RANKING_SLIDE);
    }

    IEnumerator<Wait> GoBackHome()
    {
        using var busy = new Busy();
        Stop(_spending);
        yield return Start(Footer.CloseAllDialogs());
        ShowHeader(isShown: true);
        Home.ChangeDisplayMode(DisplayMode.ROOM);
        Home.RankingController.Show();
        CharacterResourceManager.Inst.SaveResource();
        yield return Home.Start(Home.InitRoom(RoomMode.SELF_ROOM, roomData: null));
    }

    /// <summary>In a friend's room the banner and the header take turns at the top of the screen.</summary>
    void ShowHeader(bool isShown)
    {
        Home.HeaderController.Object.Active = isShown;
        FriendRoomBanner.Active = !isShown;
    }

    void Spend(IEnumerator<Wait> steps)
    {
        if (_spending is not { HasEnded: false })
            _spending = Start(WithHeader(steps));
    }

    IEnumerator<Wait> WithHeader(IEnumerator<Wait> steps)
    {
        ShowHeader(isShown: true);
        using (new Busy())
            yield return Start(steps);
        // A player who was short of coins may have gone on to their shop.
        yield return Wait.While(static () =>
            DialogManager.Inst.CurrentDialogNum > 0 || ShopManager.Inst is { IsVisited: true }
        );
        ShowHeader(isShown: false);
    }

    static IEnumerator<Wait> OfferGift(RoomData room)
    {
        var friend = Data.GetFriend(room.UserID);
        yield return new HomeDialog().Open<SendMysteryGiftDialog>(SendMysteryGiftDialog.PATH, dialog =>
        {
            (dialog.RecieverID, dialog.RecieverMID) = (room.UserID, friend?.MID ?? "");
            dialog.SetUserIconAndName(friend?.IconURL ?? "", room.Name);
        });
    }
}
