namespace Tamrin.Ralto.Tessel;

/// <summary>A timed change of one picture or sound of the stage. The controller beside that runs it.</summary>
/// <param name="startTime">Seconds between the command and the effect's beginning.</param>
/// <param name="duration">In seconds. An effect without length begins and ends with the next two updates.</param>
public abstract partial class BaseScriptStageEffect(
    float startTime,
    float duration,
    BaseScriptStageEffect.EasingType easing
)
{
    public float StartTime { get; } = startTime;

    public float Duration { get; } = duration;

    public EasingType Easing { get; } = easing;

    /// <summary>Follows when this effect has ended.</summary>
    public BaseScriptStageEffect? ChainNext { get; init; }

    public bool IsRunning { get; private set; }

    /// <summary>The controller's time at which the effect begins.</summary>
    public float StartUptime { get; private set; }

    public static float GetEasingRatio(float progress, EasingType easing) =>
        easing switch
        {
            EasingType.quadIn => progress * progress,
            EasingType.quadOut => (2 - progress) * progress,
            _ => progress,
        };

    public void Init(float uptime) => StartUptime = StartTime + uptime;

    public abstract void Update(ScriptStageEffectController controller, float progress);

    public abstract void End(ScriptStageEffectController controller);

    /// <summary>How far the effect has come at a time of its controller: below 0 before it begins, 1 at its end.</summary>
    internal float ProgressAt(float uptime) => Duration <= 0 ? 1 : (uptime - StartUptime) / Duration;

    internal void Begin(ScriptStageEffectController controller)
    {
        IsRunning = true;
        Start(controller);
    }

    protected abstract void Start(ScriptStageEffectController controller);

    protected float Ease(float progress) => GetEasingRatio(progress, Easing);
}
