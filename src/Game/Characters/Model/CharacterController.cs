using System.Numerics;

namespace Lumo;

/// <summary>
/// Makes a model a character: every model has one, for its role and its face. In the room it also runs the character's
/// behaviour, and moves and turns the model as that says.
/// </summary>
public sealed partial class CharacterController : Component
{
    Animator _animator = null!;

    public enum Type
    {
        NONE = 0,
        MAIN = 1,
        SUB = 2,
        ROOM = 3,
        FRIEND = 4,
        EVENT = 5,
        UNKKNOW_VISITOR = 6,
    }

    public enum State
    {
        NONE = 0,
        STAND = 1,
        SIT = 2,
        SLEEP = 3,
        JOY = 6,
        DANCE = 7,
        WALK = 8,
        RUN = 9,
        APPROACH = 10,
        FRONT = 11,
        GRAB = 12,
        ANGRY = 13,
        PECK = 14,
        STROKE = 15,
        CANDY = 16,
        PRESENT = 17,
        GREETING = 18,
        VISIT = 19,
        TURNING_AROUND = 20,
    }

    public int CharacterID { get; set; }
    public Type CharacterType { get; set; }
    public CharacterResource? Resource { get; set; }
    public bool IsRoomCharacter { get; set; }

    public CharacterMotionController MotionController { get; private set; } = null!;
    public CharacterStatusController CharacterStatus { get; private set; } = null!;

    /// <summary>What it does in the room.</summary>
    public partial State CurrentState { get; }

    /// <summary>It is in the middle of a reaction, and only a grab or a reset gets through.</summary>
    public bool Interrupting { get; set; }

    public bool Moving { get; set; }

    /// <summary>Units a second.</summary>
    public float Speed { get; set; }

    /// <summary>The yaw that the character turns to; 0 faces the player.</summary>
    public float Rotation { get; set; }

    /// <summary>It is being carried, and has caught on another character.</summary>
    public bool LockChara { get; set; }

    /// <summary>The mark of a mood above the character's head.</summary>
    public SceneObject? CurrentTouchEffect
    {
        get => field.OrNone();
        set;
    }

    /// <summary>The friend's picture beside a visiting character.</summary>
    public SceneObject? FriendMark
    {
        get => field.OrNone();
        set;
    }

    static DataAdapter Data => Common.Inst.Data;

    /// <summary>Gives up its place, which becomes free unless somebody else holds it.</summary>
    public partial void LeavePlace();

    /// <summary>Breaks off what it does in the room, and stands.</summary>
    internal partial void BeginAnew();

    /// <summary>Forgets role, place, heading and behaviour when the model is parked.</summary>
    internal void Park()
    {
        CharacterType = Type.NONE;
        ChangeEyesMode(EyeType.DEFAULT);
        (IsRoomCharacter, OnSelectWindow, Rotation) = (false, false, 0);
        Enabled = false;
        EndBehaviour();
        LeavePlace();
        RemoveProp(SweetsName);
        RemoveProp(PresentName);
        FriendMark?.Destroy();
    }

    protected override void OnCreate()
    {
        _animator = Object.GetInChildren<Animator>()!;
        _animator.StateEntered += OnAnimationStateEnter;
        BeginBehaviour();
        MotionController = new CharacterMotionController(this, _animator);
        CharacterStatus = Object.GetOrAdd<CharacterStatusController>();
        CharacterStatus.BaseControlller = this;
    }

    protected override void OnEnable()
    {
        (Moving, OnSelectWindow, Speed) = (false, false, 0);
        if (Place.LocalPosition.Y > 0)
            Place.LocalPosition = Place.LocalPosition with { Y = 0 };
        FriendMark?.Show();
    }

    protected override void OnUpdate()
    {
        if (OnSelectWindow)
            return;
        UpdateFace();
        UpdateBehaviour();
    }

    protected override void OnLateUpdate() =>
        CurrentTouchEffect?.Place.Position =
            Place.Position + TouchEffectController.Offset + Vector3.UnitY * (Resource?.EmotionEffectYoffset ?? 0);

    protected override void OnDisable()
    {
        SuspendIfHidden();
        RemoveProp(SweetsName);
        FriendMark?.Hide();
    }

    protected override void OnDestroy()
    {
        LeavePlace();
        FriendMark?.Destroy();
        if (!Common.Inst.Exists())
            return;
        var isLeaderInPlay = Scenes.Active.Name == AppDefine.SceneName.Puzzle && CharacterID == Data.MainCharacter?.ID;
        if (!isLeaderInPlay)
            Resource?.UnloadVoice();
    }

    // What a character does by itself in the room: Home/Characters. A model elsewhere is ready for it, but never starts.
    private partial void BeginBehaviour();

    private partial void UpdateBehaviour();

    private partial void SuspendIfHidden();

    private partial void EndBehaviour();

    private partial bool TakeTurnToSpeak();
}
