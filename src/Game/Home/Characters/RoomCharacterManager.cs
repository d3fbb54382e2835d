namespace Lumo;

/// <summary>The characters that are in the room.</summary>
public sealed class RoomCharacterManager : Component
{
    static RoomCharacterManager? _inst;

    /// <summary>None outside the home scene.</summary>
    public static RoomCharacterManager? Inst => _inst.OrNone();

    public bool Initialized { get; private set; }
    public bool RoomCharacterInitialized { get; private set; }
    public bool IsRotateDancing { get; set; }
    public CharacterController? RoomCharacter1
    {
        get => field.OrNone();
        set;
    }
    public CharacterController? RoomCharacter2
    {
        get => field.OrNone();
        set;
    }
    public CharacterController? MainCharacter
    {
        get => field.OrNone();
        set;
    }
    public CharacterController? SubCharacter
    {
        get => field.OrNone();
        set;
    }
    public CharacterController? FriendCharacter
    {
        get => field.OrNone();
        set;
    }

    public void ResetRoomCharacterYPosition() { }

    protected override void OnCreate() => (_inst, Initialized) = (this, true);
}
