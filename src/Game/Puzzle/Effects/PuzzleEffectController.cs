using System.Numerics;

namespace Lumo;

/// <summary>
/// The root of a pooled effect. It runs the animators and emitters below it, may follow a place or fly to a target, and
/// goes back to its pool when its time is up.
/// </summary>
public class PuzzleEffectController : Component
{
    /// <summary>In the world, of which the camera sees 10 units of height.</summary>
    const float HalfScreenWidth = 5f * Screen.Width / Screen.Height;

    List<ParticleEmitter> _particles = [];
    Place? _trace;
    float _timeElapsed;

    /// <summary>Told once when the effect ends, and then forgotten.</summary>
    public event Action<PuzzleEffectController>? OnFinishMove;

    public enum EasingType
    {
        linear = 0,
        quadIn = 1,
        quadOut = 2,
    }

    /// <summary>Seconds until it ends; at 0 it stays until its owner ends it.</summary>
    public float Duration { get; set; } = 1;

    /// <summary>The order of everything below that has none of its own. At first it is in front of board and counters.</summary>
    public int SortingOrder { get; set; } = 80;

    /// <summary>For texts, half their width: they move in from the screen's sides to keep this far from them.</summary>
    public float Margin { get; set; }

    public bool UseLocalPosition { get; set; } = true;

    /// <summary>Puts the effect before the others of its pool when it starts.</summary>
    public bool UseLastSibling { get; set; }

    /// <summary>The point of the world that it flies to in its lifetime, or none.</summary>
    public Vector3? Target { get; set; }

    public EasingType Easing { get; set; }

    /// <summary>What shows <see cref="Text"/>. Unless the template names one, it is the first below the effect.</summary>
    public SpriteFontController? Glyphs { get; set; }

    /// <summary>Shows the text where there are no glyphs.</summary>
    public Label? Label { get; set; }

    /// <summary>The animator that callers set triggers on. Unless the template names one, it is the first.</summary>
    public Animator? Animator { get; set; }

    public IReadOnlyList<Animator> Animators { get; private set; } = [];

    public virtual string? Text
    {
        get => Glyphs?.Text ?? Label?.Text;
        set
        {
            if (Glyphs is not null)
                Glyphs.Text = value ?? "";
            else
                Label?.Text = value ?? "";
        }
    }

    public virtual Vector3 Pos
    {
        get => UseLocalPosition ? Place.LocalPosition : Place.Position;
        set
        {
            if (UseLocalPosition)
                Place.LocalPosition = value;
            else
                Place.Position = value;
        }
    }

    public bool IsRunning { get; private set; }

    public bool IsPaused { get; private set; }

    /// <summary>Whether the manager knows this copy already.</summary>
    internal bool IsListed { get; set; }

    /// <summary>How far away the goal was when the flight began.</summary>
    protected float Distance { get; set; }

    public static float GetEasingRatio(float progress, EasingType type) =>
        type switch
        {
            EasingType.quadIn => progress * progress,
            EasingType.quadOut => progress * (2 - progress),
            _ => progress,
        };

    /// <summary>Starts the effect. A copy that is taken over while it runs keeps its age and its flight.</summary>
    public virtual void OnInit()
    {
        if (!IsRunning)
        {
            (_timeElapsed, IsRunning) = (0, true);
            if (Target is not null)
                OnInitMove();
        }
        SetPaused(isPaused: false);
        if (Margin > 0)
            Pos = Pos with { X = Math.Clamp(Pos.X, Margin - HalfScreenWidth, HalfScreenWidth - Margin) };
        if (UseLastSibling)
            Object.SiblingIndex = int.MaxValue;
    }

    public virtual void OnPause() => SetPaused(IsRunning);

    public virtual void OnUnPause() => SetPaused(isPaused: false);

    /// <summary>The manager hides the object next, which resets its animators and takes its particles away.</summary>
    public virtual void OnClean()
    {
        (_trace, IsRunning) = (null, false);
        SetPaused(isPaused: false);
        var listeners = OnFinishMove;
        OnFinishMove = null;
        listeners?.Invoke(this);
    }

    public virtual void SetTarget(Vector3 target)
    {
        Target = target;
        OnInitMove();
    }

    public void SetTrace(Place trace)
    {
        _trace = trace;
        Place.Position = trace.Position;
    }

    protected virtual void OnInitMove() => Distance = Vector3.Distance(Target!.Value, Place.Position);

    protected virtual void OnUpdateMove(float progress) =>
        Place.Position = Approach(Place.Position, Target!.Value, progress);

    /// <summary>The point on the straight way to a goal that the flight has reached, by its easing.</summary>
    protected Vector3 Approach(Vector3 from, Vector3 goal, float progress) =>
        goal + Directions.Of(from - goal) * Distance * (1 - GetEasingRatio(progress, Easing));

    protected override void OnCreate()
    {
        _particles = Object.GetAll<ParticleEmitter>();
        Animators = Object.GetAll<Animator>();
        Animator ??= Object.GetInChildren<Animator>();
        Glyphs ??= Object.GetInChildren<SpriteFontController>();
        Label ??= Object.GetInChildren<Label>();
        foreach (var renderer in Object.GetAll<Renderer>())
        {
            if (renderer.SortingOrder == 0)
                renderer.SortingOrder = SortingOrder;
        }
    }

    protected override void OnUpdate()
    {
        if (!IsRunning || IsPaused)
            return;
        if (_trace is not null)
            Place.Position = _trace.Position;
        if (Duration <= 0)
            return;
        _timeElapsed += Time.Delta;
        if (Target is not null)
            OnUpdateMove(MathF.Min(1, _timeElapsed / Duration));
        if (_timeElapsed >= Duration)
            PuzzleEffectManager.Inst?.CleanEffect(this);
    }

    void SetPaused(bool isPaused)
    {
        IsPaused = isPaused;
        var speed = isPaused ? 0 : 1;
        for (var i = 0; i < Animators.Count; i++)
            Animators[i].Speed = speed;
        foreach (var emitter in _particles)
            emitter.TimeScale = speed;
    }
}
