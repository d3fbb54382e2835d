using System.Numerics;
using static Lumo.CharacterController;

namespace Lumo;

/// <summary>
/// Has a character show what it feels, whatever motion its body plays: the model as a whole sways or jumps, its eyes
/// change, and a mark shows above it. <c>Characters/Acting/Actor</c> is the template to build on.
/// </summary>
public sealed class CharacterActor : Component
{
    const float FadeTime = 0.12f;

    /// <summary>Seconds for which something holds the character's eye.</summary>
    const float GlanceTime = 1.3f;

    /// <summary>The share of what is left of a turn that is done in a second. It begins quickly and ends gently.</summary>
    const float TurnSpeed = 9;

    /// <summary>How far in front of the character the things lie that it looks at. The nearer, the more it turns.</summary>
    const float Distance = 3.5f;

    /// <summary>Where a mark is from the top of a standing character: low enough for one who sits.</summary>
    static readonly Vector3 MarkOffset = TouchEffectController.Offset - 0.15f * Vector3.UnitY;

    // Degrees.
    const float MaxYaw = 34;
    const float MaxPitch = 16;

    /// <summary>The animator has a state of each name.</summary>
    static readonly string[] States = Enum.GetNames<Feeling>();

    Animator _animator = null!;
    CharacterController? _model;
    Feeling _shown;
    Feeling _gesture;
    float _glanceLeft;

    /// <summary>To the side and up, in degrees.</summary>
    Vector2 _gaze;
    Vector2 _gazeGoal;

    public enum Feeling
    {
        /// <summary>The body's own motions have the face.</summary>
        None,

        /// <summary>Looks about.</summary>
        Watching,
        Wondering,
        Thrilled,
        Trembling,
        Rejoicing,
        Sighing,

        // These two last for a moment: see Show.
        Hopping,
        Cheering,
    }

    /// <summary>What the model hangs on.</summary>
    public Place Root { get; set; } = null!;

    public Place Marks { get; set; } = null!;

    /// <summary>What the character feels until it is told otherwise.</summary>
    public Feeling Mood { get; set; }

    /// <summary>Shows a feeling once, and then the mood again.</summary>
    public void Show(Feeling gesture)
    {
        if (Mood == Feeling.None)
            return;
        _gesture = gesture;
        Begin(gesture);
    }

    /// <summary>Turns for a moment to a point of the world.</summary>
    public void LookAt(Vector3 point)
    {
        var way = point - Root.Position;
        var angles = new Vector2(MathF.Atan2(way.X, Distance), MathF.Atan2(way.Y, 2 * Distance)) * (180 / MathF.PI);
        _gazeGoal = Vector2.Clamp(angles, new(-MaxYaw, -MaxPitch), new(MaxYaw, MaxPitch));
        _glanceLeft = GlanceTime;
    }

    protected override void OnCreate() => _animator = Object.Need<Animator>();

    protected override void OnUpdate()
    {
        if (!FindModel())
            return;
        if (_gesture != Feeling.None && (Mood == Feeling.None || _animator.CurrentState().NormalizedTime >= 1))
            _gesture = Feeling.None;
        var feeling = _gesture == Feeling.None ? Mood : _gesture;
        if (feeling != _shown)
            Begin(feeling);
        Turn();
        if (feeling != Feeling.None)
            _model!.Blink();
    }

    static EyeType EyesOf(Feeling feeling) =>
        feeling switch
        {
            Feeling.Thrilled or Feeling.Rejoicing or Feeling.Cheering => EyeType.LAUGH,
            Feeling.Trembling or Feeling.Hopping => EyeType.SURPRISE,
            Feeling.Sighing => EyeType.SAD,
            Feeling.Wondering => EyeType.STARE,
            _ => EyeType.DEFAULT,
        };

    /// <summary>A model may come late, and another may take its place.</summary>
    bool FindModel()
    {
        if (_model.Exists())
            return true;
        _model = Root.Object.GetInChildren<CharacterController>();
        if (_model is null)
            return false;
        Marks.LocalPosition = MarkOffset + Vector3.UnitY * (_model.Resource?.EmotionEffectYoffset ?? 0);
        _shown = Feeling.None;
        return true;
    }

    void Begin(Feeling feeling)
    {
        _shown = feeling;
        _animator.CrossFade(States[(int)feeling], FadeTime);
        _model?.AutoEyeChange = feeling == Feeling.None;
        if (feeling != Feeling.None)
            _model?.ChangeEyesMode(EyesOf(feeling));
    }

    void Turn()
    {
        if ((_glanceLeft -= Time.Delta) <= 0 || Mood == Feeling.None)
            _gazeGoal = Vector2.Zero;
        _gaze += (_gazeGoal - _gaze) * MathF.Min(1, TurnSpeed * Time.Delta);
        Root.LocalAngles = new Vector3(_gaze.Y, -_gaze.X, 0);
    }
}
