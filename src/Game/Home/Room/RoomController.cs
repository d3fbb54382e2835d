namespace Lumo;

/// <summary>The living room in the middle of the home scene: who stands where, its sweets and gifts, and its touches.</summary>
public sealed partial class RoomController : Component
{
    const string RipplePool = "ripple";
    const string RippleTemplate = "Screens/Home/Effects/eff_ripple_02";
    const int RippleCount = 10;

    static RoomController? _inst;

    public enum RoomMode
    {
        SELF_ROOM = 0,
        FRIEND_ROOM = 1,
        EVENT_ROOM = 2,
    }

    /// <summary>None outside the home scene.</summary>
    public static RoomController? Inst => _inst.OrNone();

    public bool Initialized { get; private set; }

    public RoomMode CurrentRoomMode { get; private set; }

    /// <summary>The friend's user id in a friend's room, otherwise the player's.</summary>
    public int RoomOwnerID { get; private set; }

    public Camera RoomCamera { get; set; } = null!;

    static DataAdapter Data => Common.Inst.Data;

    /// <summary>Sets the room up, after its furniture and before its characters.</summary>
    /// <param name="roomData">None for the player's own room.</param>
    public void Init(RoomMode roomMode, RoomData? roomData)
    {
        CurrentRoomMode = roomMode;
        RoomOwnerID = roomMode == RoomMode.FRIEND_ROOM ? roomData!.UserID : Data.User.UserID;
        InitRoomPlaces();
    }

    protected override void OnCreate() => Initialized = SingleInstance.Register(ref _inst, this);
}
