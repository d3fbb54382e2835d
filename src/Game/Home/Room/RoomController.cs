namespace Lumo;

/// <summary>The living room in the middle of the home scene: who stands where, its sweets and gifts, and its touches.</summary>
public sealed partial class RoomController : Component
{
    const string RipplePool = "ripple";
    const string RippleTemplate = "Screens/Home/Effects/eff_ripple_02";
    const int RippleCount = 10;

    public bool Initialized { get; private set; }

    static DataAdapter Data => Common.Inst.Data;
    static HomeManager Home => HomeManager.Inst!;
    static RoomCharacterManager Characters => RoomCharacterManager.Inst!;

    /// <summary>The player's room is in front, and no screen that has a mode of its own.</summary>
    static bool IsRoomInFront => Home.GetDisplayMode() == AppDefine.DisplayMode.ROOM;

    bool IsFriendRoom => CurrentRoomMode == RoomMode.FRIEND_ROOM;

    /// <summary>Sets the room up, after its furniture and before its characters.</summary>
    /// <param name="roomData">None for the player's own room.</param>
    public void Init(RoomMode roomMode, RoomData? roomData)
    {
        CancelSweetsDrag();
        CurrentRoomMode = roomMode;
        (_giftPresented, _areObjectsClosed) = (false, false);
        _greetingTime = Data.ServerTime;
        InitRoomPlaces();
        RemoveMysteryGifts();
        if (!Data.User.IsPastIntro)
            ShowInvitationButton(isShown: false);
        if (roomMode != RoomMode.SELF_ROOM)
            Characters.Object.Find("FriendMark")?.Destroy();
        if (IsFriendRoom)
            InitFriendRoom(roomData!);
        else
            InitOwnRoom();
        PlayOpenCloseSweetsAnimation(isForceClose: true);
    }

    protected override void OnCreate() => Initialized = SingleInstance.Register(ref _inst, this);

    protected override void OnUpdate()
    {
        if (RoomPlacesInit)
            RunGreetingTimer();
    }

    /// <summary>An event's room is the player's own in all but furniture, characters and sweets.</summary>
    void InitOwnRoom()
    {
        RoomOwnerID = Data.User.UserID;
        FriendRoomBanner.Hide();
        CheckMysteryGift();
        InitSweetsData();
        ShowTray(isShown: true);
        // In the guest's room the banner would lead to the page that is open already.
        if (CurrentRoomMode == RoomMode.EVENT_ROOM)
            RoomEventBanner.Hide();
        else
            Start(InitRoomBannerButton());
        if (!Home.ObjectPoolManager.PoolDict.ContainsKey(RipplePool))
            Home.ObjectPoolManager.CreatePool(RipplePool, Template.Load(RippleTemplate)!, RippleCount);
    }

    static void ShowInvitationButton(bool isShown) => Home.RankingController.InvitationButton?.Active = isShown;
}
