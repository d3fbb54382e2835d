using static Lumo.AppDefine;

namespace Lumo;

/// <summary>
/// The room's editor. Its list shows either the player's rooms or, after a tap on a piece in the room, all furniture for
/// that slot. Every choice is seen in the room at once, but made on a copy that the server gets when the player decides.
/// </summary>
public sealed partial class RoomSelectDialog : BaseDialog, IRoomEditor
{
    public const string PATH = "Screens/Furniture/Dialogs/RoomSelectDialog";
    public const int ROOM_MAX = UserFurniturePositionData.RoomCount;

    /// <summary>The copies of the layouts, from room 1 on.</summary>
    readonly UserFurniturePositionData[] _currentFurnitureData = new UserFurniturePositionData[ROOM_MAX];

    /// <summary>What the editor has put on the centre button, above its opener's "decide".</summary>
    FooterButton.FooterButtonInfo? _centerEntry;

    /// <summary>The lesson's hints lead the player. A shortcut on the bingo card may come here before them.</summary>
    bool _isGuided;
    int _selectedRoomID;
    bool _isRoomTutorial;
    bool _isFurnitureChanged;
    bool _isEnd;

    public PagingScrollRect Pager { get; set; } = null!;
    public SceneObject TextMessage { get; set; } = null!;
    public Label ModeMessage { get; set; } = null!;

    static DataAdapter Data => Common.Inst.Data;
    static HomeManager Home => HomeManager.Inst!;
    static FurnitureManager Furniture => FurnitureManager.Inst!;

    int[] SelectedLayout => _currentFurnitureData[_selectedRoomID - 1].FurnitureID;

    /// <summary>Another room is chosen, or something was moved.</summary>
    bool HasChanges => _selectedRoomID != Data.User.RoomID || IsFurnitureMoved;

    /// <summary>In any of the open rooms.</summary>
    bool IsFurnitureMoved =>
        _currentFurnitureData
            .Take(Data.User.RoomRelease)
            .Any(static room => !room.FurnitureID.SequenceEqual(CopyOfStored(room.RoomID).FurnitureID));

    public int GetSelectedRoomID() => _selectedRoomID;

    /// <summary>Selects a room as the server has stored it, and returns to the list of rooms.</summary>
    public void SetCurrentFurnitureData(int roomID)
    {
        _currentFurnitureData[roomID - 1] = CopyOfStored(roomID);
        _selectedRoomID = roomID;
        ReturnRoomSelectMode();
    }

    /// <summary>Closes the editor, also if the save fails.</summary>
    public Routine CloseDialog(bool isSaveFurniture) => Start(SaveAndClose(isSaveFurniture));

    /// <summary>
    /// Saves what was moved, if the player is about to be taken out of an open editor. The room that is shown may only have
    /// been looked at, and may not even be open, so the player stays in the own one. A lesson begins anew instead, since a
    /// save would end it.
    /// </summary>
    public static IEnumerator<Wait> KeepOpenEdit()
    {
        var editor = Scenes.Get<RoomSelectDialog>();
        if (editor is { IsBeingDeleted: false, _isGuided: false, IsFurnitureMoved: true })
            yield return ServerCall.Send(
                NetManager.Inst.Furniture.SaveFurniture(Data.User.RoomID, editor._currentFurnitureData)
            );
    }

    public void GiveUpFurnitureEdit() => Start(AskToGiveUp());

    /// <summary>Gives the room back as the server has it, whoever closes the editor.</summary>
    public override IEnumerator<Wait> Close(DialogManager.CloseType closeType)
    {
        _isEnd = true;
        SetCenter(null);
        Select(FurnitureSlot.None);
        Furniture.SetOutlines(Color.Clear);
        ReleasePanel.Hide();
        if (HasChanges)
            Furniture.InitUserFurniture(Data.User.RoomID);
        Home.RoomController.SetRoomCharacterActive(_isFurnitureChanged);
        yield return Start(base.Close(closeType));
        RoomCharacterManager.Inst?.ResetRoomCharacterYPosition();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Object.Need<MultiTouchController>().OnTouchBegan = OnTouchBegan;
        Pager.OnChangePage.Add(OnChangePage);
    }

    public override void Open(DialogManager.DialogType buttonType, DialogParams param)
    {
        base.Open(buttonType, param);
        _isRoomTutorial =
            Data.User.TutorialStep == TutorialManager.TUTORIAL_STEP_FIRST_END
            && Data.User.LV >= LV_SYSTEM_RELEASE_NOTICE_ROOM;
        _isGuided = Home.TutorialManager.IsRoomTutorialPlaying;
        for (var roomID = 1; roomID <= ROOM_MAX; roomID++)
            _currentFurnitureData[roomID - 1] = CopyOfStored(roomID);
        _selectedRoomID = Data.User.RoomID;
        ReturnRoomSelectMode();
        SoundManager.Inst.PlaySE(SE.RANKING_SLIDE);
    }

    static UserFurniturePositionData CopyOfStored(int roomID) =>
        Data.GetUserFurniturePositionData(roomID)?.Clone() ?? new() { RoomID = roomID };

    IEnumerator<Wait> SaveAndClose(bool isSaveFurniture)
    {
        // The lesson ends with a save, also if the player has chosen the piece that was there before.
        if (isSaveFurniture && (HasChanges || _isRoomTutorial))
        {
            var call = ServerCall.Send(NetManager.Inst.Furniture.SaveFurniture(_selectedRoomID, _currentFurnitureData));
            yield return call;
            _isFurnitureChanged = !call.Failed;
        }
        yield return DialogManager.Inst.DeleteDialog(DialogID);
    }

    IEnumerator<Wait> AskToGiveUp()
    {
        var question = Prompt.Ask("編集を破棄して\nホームに戻りますか?", DialogSize.S);
        yield return question;
        if (question.IsYes)
            CloseDialog(isSaveFurniture: false);
    }

    void SetCenter(FooterEntry? entry)
    {
        var button = Home.FooterController.ButtonCenter;
        if (_centerEntry is not null)
            button.Remove(_centerEntry);
        _centerEntry = entry is null ? null : button.Add(entry.Sprite, ButtonSortingOrder, entry.Action);
    }

    /// <summary>Replaces all pages of the list, and shows one of the new ones.</summary>
    void Rebuild(Action<SceneObject> addPages, int page)
    {
        Pager.RemovePages();
        addPages(Pager.Content!.Object);
        Pager.SetPage(page, isDirect: true);
    }
}
