using System.Numerics;
using static Lumo.CharacterState;
using static Lumo.RoomController;

namespace Lumo;

/// <summary>Puts the characters into the room and starts their lives. They find each other here.</summary>
public sealed class RoomCharacterManager : Component
{
    /// <summary>The room's places on which the characters begin.</summary>
    const int FirstCharacterPlace = 1;
    const int SecondCharacterPlace = 0;
    const int EventCharacterPlace = 6;
    internal const int FriendEntryPlace = 12;

    /// <summary>By how many degrees at most a character looks aside at first.</summary>
    const float MaxFirstYaw = 40;

    /// <summary>How well fed a character is that has no record of the player's: a guest, and one in another's room.</summary>
    const int GuestSatiety = 100;
    const int HostSatiety = 50;

    /// <summary>
    /// Less than the body, so that two may stand side by side: whoever bumps into others for long goes somewhere else.
    /// </summary>
    const float BodyRadius = 0.35f;

    /// <summary>Degrees a second.</summary>
    const float RotateDanceSpeed = 110;

    const string FriendMarkTemplate = "Screens/Home/FriendMark";

    static readonly Vector3 RotateDanceCenter = new(0, 0, -30);

    static RoomCharacterManager? _inst;

    bool _isLoading;

    /// <summary>None outside the home scene.</summary>
    public static RoomCharacterManager? Inst => _inst.OrNone();

    public bool Initialized { get; private set; }

    /// <summary>The characters of the player's or a friend's room have been placed.</summary>
    public bool RoomCharacterInitialized { get; private set; }

    /// <summary>Those who have gathered for the group dance go round.</summary>
    public bool IsRotateDancing { get; set; }

    public CharacterController? RoomCharacter1
    {
        get => IfInRoom(field);
        set;
    }
    public CharacterController? RoomCharacter2
    {
        get => IfInRoom(field);
        set;
    }

    /// <summary>The friend's character that visits the player's room.</summary>
    public CharacterController? FriendCharacter
    {
        get => IfInRoom(field);
        set;
    }

    /// <summary>Leader and companion, who show only while they are chosen.</summary>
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

    /// <summary>The two room characters and the visitor, as far as they are there.</summary>
    public List<CharacterController> Residents =>
        [.. new[] { RoomCharacter1, RoomCharacter2, FriendCharacter }.OfType<CharacterController>()];

    static DataAdapter Data => Common.Inst.Data;
    static CharacterResourceManager Cache => CharacterResourceManager.Inst;

    /// <summary>Loads the characters of a room, in place of those that are there, and starts them.</summary>
    /// <param name="roomData">None for the player's own room.</param>
    public Routine Init(RoomMode mode, RoomData? roomData) => Start(Load(mode, roomData));

    public bool IsAnyoneSpeaking() =>
        RoomCharacter1 is { Speaking: true }
        || RoomCharacter2 is { Speaking: true }
        || FriendCharacter is { Speaking: true };

    /// <summary>Lifts those who have got below the floor.</summary>
    public void ResetRoomCharacterYPosition()
    {
        foreach (var character in Residents.Where(static resident => resident.Place.Position.Y < 0))
            character.Place.Position = character.Place.Position with { Y = 0 };
    }

    protected override void OnCreate() => Initialized = SingleInstance.Register(ref _inst, this);

    protected override void OnUpdate()
    {
        if (!IsRotateDancing)
            return;
        RotateDance(RoomCharacter1);
        RotateDance(RoomCharacter2);
        RotateDance(FriendCharacter);
    }

    static CharacterController? IfInRoom(CharacterController? character) =>
        character.OrNone() is { IsRoomCharacter: true } ? character : null;

    static CharacterController? ActorOf(CharacterResource? resource) =>
        resource?.Object.OrNone()?.Get<CharacterController>();

    static void RotateDance(CharacterController? dancer)
    {
        if (dancer?.CurrentState != CharacterController.State.TURNING_AROUND)
            return;
        var degrees = RotateDanceSpeed * Time.Delta;
        var spoke = Vector3.Transform(
            dancer.Place.Position - RotateDanceCenter,
            Angles.ToRotation(new Vector3(0, degrees, 0))
        );
        dancer.Place.Position = RotateDanceCenter + spoke;
        dancer.Yaw += degrees;
        dancer.Rotation = CharacterController.YawAlong(Vector3.Cross(Vector3.UnitY, spoke));
    }

    static void SetNature(CharacterController character, RoomMode mode)
    {
        var master = Data.AllCharacterBaseDataList.Find(row => row.ID == character.CharacterID);
        (character.Whim, character.CharacterPersonality) = (master?.Whim ?? 0, master?.Personality ?? 1);
        var owned = mode == RoomMode.SELF_ROOM ? Data.GetCharacterData(character.CharacterID) : null;
        character.CharacterIntimacy = (CharacterController.Intimacy)(owned?.IntimacyLV ?? 1);
        character.IntimacyIncreasedByTouch = owned?.IsTocuhed ?? false;
        character.CharacterStatus.setInitialSatiety(
            owned?.Satiety ?? (mode == RoomMode.SELF_ROOM ? GuestSatiety : HostSatiety)
        );
    }

    IEnumerator<Wait> Load(RoomMode mode, RoomData? roomData)
    {
        yield return Wait.While(() => _isLoading);
        _isLoading = true;
        try
        {
            foreach (var character in Object.GetAll<CharacterController>())
                Cache.RecycleCharacterResource(character.Resource);
            yield return mode switch
            {
                RoomMode.SELF_ROOM => Cache.SetRoomCharacterResource(),
                RoomMode.FRIEND_ROOM => Cache.SetFriendRoomCharacterResource(
                    roomData!.MainCharacterID,
                    roomData.SubCharacterID
                ),
                _ => Cache.SetEventCharacterResource(roomData!.EventCharacterID),
            };
            InitCharacter(mode);
            if (mode == RoomMode.SELF_ROOM)
                Cache.DestroyRedundant3DResource();
        }
        finally
        {
            _isLoading = false;
        }
    }

    void InitCharacter(RoomMode mode)
    {
        MainCharacter = ActorOf(Cache.MainCharacter);
        SubCharacter = ActorOf(Cache.SubCharacter) ?? SubCharacter;
        if (mode == RoomMode.EVENT_ROOM)
        {
            SetCharacter(Cache.EventCharacter, EventCharacterPlace, mode, SoundManager.SEType.Voice1);
            return;
        }
        RoomCharacter1 = SetCharacter(Cache.RoomCharcter1, FirstCharacterPlace, mode, SoundManager.SEType.Voice1);
        RoomCharacter2 = SetCharacter(Cache.RoomCharcter2, SecondCharacterPlace, mode, SoundManager.SEType.Voice2);
        if (mode == RoomMode.SELF_ROOM && Data.VisitorID != 0)
        {
            FriendCharacter = SetCharacter(Cache.FriendCharacter, FriendEntryPlace, mode, SoundManager.SEType.Voice3);
            FriendCharacter?.Interrupt(Interrupts.VISIT);
        }
        if (mode == RoomMode.FRIEND_ROOM || !Common.Inst.IsCharacterLoginGreetingFinished)
        {
            RoomCharacter1?.Interrupt(Interrupts.GREETING);
            RoomCharacter2?.Interrupt(Interrupts.GREETING);
            Common.Inst.IsCharacterLoginGreetingFinished = true;
        }
        RoomCharacterInitialized = true;
    }

    /// <summary>Puts a character on a place and starts it. None for nobody, and for one whose packages didn't come.</summary>
    CharacterController? SetCharacter(
        CharacterResource? resource,
        int placeIndex,
        RoomMode mode,
        SoundManager.SEType voice
    )
    {
        if (ActorOf(resource) is not { } character)
            return null;
        var place = RoomController.Inst!.RoomPlaces[placeIndex];
        var model = character.Object;
        model.SetParent(Object, keepWorld: true);
        model.SetLayer(Layer.Room);
        model.GetOrAdd<ModelCollider>();
        var body = model.Need<SphereCollider>();
        (body.Radius, body.StopsRays) = (BodyRadius, false);
        model.Place.Position = place.DetailPosition;
        character.Yaw = float.Lerp(-MaxFirstYaw, MaxFirstYaw, Luck.Rules.NextSingle());
        model.Show();
        SetNature(character, mode);
        character.TakePlace(place);
        (character.IsRoomCharacter, character.SeType) = (true, voice);
        if (character.CharacterType == CharacterController.Type.FRIEND)
            character.FriendMark = CreateFriendMark(model, resource!.FriendMarkYoffset);
        character.StartStateTransition();
        return character;
    }

    SceneObject CreateFriendMark(SceneObject model, float height)
    {
        var mark = Template.Load(FriendMarkTemplate)!.Create(Object).Need<CharacterFriendMark>();
        (mark.Object.Name, mark.FriendCharacter, mark.Yoffset) = ("FriendMark", model, height);
        mark.Object.SetLayer(Layer.Room);
        return mark.Object;
    }
}
