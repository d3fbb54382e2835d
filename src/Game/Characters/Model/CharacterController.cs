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

    public int CharacterID { get; set; }
    public Type CharacterType { get; set; }
    public CharacterResource? Resource { get; set; }
    public bool IsRoomCharacter { get; set; }

    public CharacterMotionController MotionController { get; private set; } = null!;
    public CharacterStatusController CharacterStatus { get; private set; } = null!;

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

    /// <summary>Forgets role, place, heading and behaviour when the model is parked.</summary>
    internal void Park()
    {
        CharacterType = Type.NONE;
        ChangeEyesMode(EyeType.DEFAULT);
        (IsRoomCharacter, OnSelectWindow, Rotation, _glance) = (false, false, 0, 0);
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
        _stateMachine = new CharacterStateMachine(this);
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
}
