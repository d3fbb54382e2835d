using static Lumo.AppDefine;
using static Lumo.DialogManager;

namespace Lumo;

public sealed partial class RoomController
{
    const string CopyQuestion = "Screens/FriendRoom/Dialogs/FurnitureCopyDialog";

    /// <summary>The friend's room that is being visited.</summary>
    RoomData? _friendRoom;

    /// <summary>Has the friend's name in its child "Text".</summary>
    public SceneObject FriendRoomBanner { get; set; } = null!;

    static FooterController Footer => Home.FooterController;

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
        FriendRoomBanner.Show();
        FriendRoomBanner.Need<Label>("Text").Text = roomData.Name;
        Home.ChangeDisplayMode(DisplayMode.FRIEND_ROOM);
        Footer.BeforeOpenDialog();
        Footer.ButtonLeft.Add(ButtonName.SideCopyRoom, SortOrder.NORMAL, () => Start(AskToCopy()));
        Footer.ButtonRight.Add(ButtonName.SideMysteryGift, SortOrder.NORMAL, OpenSendGiftDialog);
        Footer.ButtonCenter.Add(ButtonName.CenterBack, SortOrder.NORMAL, LeaveFriendRoom);
    }

    /// <summary>The screen of the friend whose character visits. That character stands still meanwhile.</summary>
    public Routine OpenFriendInfoDialog() => Start(ShowFriendInfo());

    static IEnumerator<Wait> ShowFriendInfo()
    {
        // The caller stops the character after this call, and the restart must not come before that.
        yield return Wait.Frame;
        yield return new HomeDialog { Mode = DisplayMode.FRIEND_DIALOG }.Open<FriendCharacterDialog>(
            FriendCharacterDialog.Path,
            static dialog => dialog.Start(dialog.LoadFriendCharacterData())
        );
        Characters.FriendCharacter?.RestartStateTransition();
    }

    static void ShowHeader(bool isShown) => Home.HeaderController.Object.Active = isShown;

    /// <summary>Buys what the player lacks of the friend's furniture, and sets it up in the player's room.</summary>
    static IEnumerator<Wait> CopyFurnitures()
    {
        yield return NotBuilt.Tell();
    }

    /// <summary>The header shows the coins for as long as the question and the copy last.</summary>
    IEnumerator<Wait> AskToCopy()
    {
        ShowHeader(isShown: true);
        var question = Prompt.Open(DialogType.YES_NO, new(BaseDialog.DialogSize.AUTO), CopyQuestion);
        yield return question;
        if (question.IsYes)
            yield return Start(CopyFurnitures());
        ShowHeader(isShown: false);
    }

    void OpenSendGiftDialog()
    {
        if (NotBuilt.Lacks(SendMysteryGiftDialog.Path, tellsPlayer: true))
            return;
        var room = _friendRoom!;
        var friend = Data.FriendDataList.Find(friend => friend.UserID == room.UserID);
        new HomeDialog { OnClosing = static () => ShowHeader(isShown: false) }.Open<SendMysteryGiftDialog>(
            SendMysteryGiftDialog.Path,
            dialog =>
            {
                (dialog.RecieverID, dialog.RecieverMID) = (room.UserID, friend?.MID ?? "");
                dialog.Start(dialog.SetUserIconAndName(friend?.IconURL ?? "", room.Name));
            }
        );
    }

    static void LeaveFriendRoom()
    {
        ShowHeader(isShown: true);
        Home.ChangeDisplayMode(DisplayMode.ROOM);
        Footer.RemoveAll();
        Footer.AfterCloseDialog();
        CharacterResourceManager.Inst.SaveResource();
        Home.Start(Home.InitRoom(RoomMode.SELF_ROOM, null));
        Home.RankingController.Show();
    }
}
