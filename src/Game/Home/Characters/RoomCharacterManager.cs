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

    public Routine Init(RoomController.RoomMode mode, RoomData? roomData) => Start(Arrange());

    IEnumerator<Wait> Arrange()
    {
        var characters = CharacterResourceManager.Inst;
        yield return characters.SetRoomCharacterResource();
        characters.DestroyRedundant3DResource();
        foreach (var (character, x) in new[] { (characters.RoomCharcter1, 0.68f), (characters.RoomCharcter2, -0.68f) })
        {
            if (character?.Object.OrNone() is not { } model)
                continue;
            model.SetLayer(Layer.Room);
            model.Show();
            model.Place.Position = new(x, 0, -31);
        }
        RoomCharacterInitialized = true;
    }

    protected override void OnDestroy()
    {
        if (Common.Inst.Exists())
            CharacterResourceManager.Inst.SaveAllResource();
    }

    public void ResetRoomCharacterYPosition() { }

    protected override void OnCreate() => (_inst, Initialized) = (this, true);
}
