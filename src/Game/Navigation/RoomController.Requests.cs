namespace Lumo;

// What other screens know of the room, and ask of it.
public sealed partial class RoomController
{
    static RoomController? _inst;

    public enum RoomMode
    {
        SELF_ROOM = 0,
        FRIEND_ROOM = 1,
        EVENT_ROOM = 2,
    }

    /// <summary>None outside the home scene.</summary>
    public static RoomController? Inst => _inst.OrNone();

    public RoomMode CurrentRoomMode { get; private set; }

    /// <summary>The friend's user id in a friend's room, otherwise the player's.</summary>
    public int RoomOwnerID { get; private set; }

    public Camera RoomCamera { get; set; } = null!;

    /// <summary>No sweets are being offered: characters who waited for them stop waiting.</summary>
    public bool SweetsReleased { get; set; } = true;

    /// <summary>Fetches a friend's room and goes there.</summary>
    public partial Routine VisitFriend(int friendUserID);

    /// <summary>Gives the sweets that were last dropped to the character under them.</summary>
    public partial Routine GiveCandyToCharacter();

    /// <summary>Shows the player's stock on the tray.</summary>
    public partial void RefreshAllSweets();

    /// <summary>Clears the room for the list of characters, where leader and companion pose.</summary>
    public partial void OnCharacterSelectWindow();

    public partial void OnCharacterSelectWindowEnd();
}
