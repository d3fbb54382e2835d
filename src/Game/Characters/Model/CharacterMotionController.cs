using static Lumo.CharacterController;
using static Lumo.CharacterMotionController.AnimationName;

namespace Lumo;

/// <summary>Starts a character's motions and waits for them. Its routines are to be started on the character.</summary>
public sealed partial class CharacterMotionController(CharacterController character, Animator animator)
{
    /// <summary>Real seconds after a cross-fade in which no other begins, and no wait for a motion ends.</summary>
    public const float CROSSFADE_BUFFER = 0.3f;

    /// <summary>Real seconds that a cross-fade waits behind another before the character is reset.</summary>
    public const float CEOSSFADE_TIMEOUT = 1.5f;

    /// <summary>Even a motion that begins at once takes over the limbs within so many seconds, lest the body jerk.</summary>
    const float ShortestBlend = 0.08f;

    const float WakingSeconds = 0.5f;
    const float LandingSeconds = 1;

    const string SitDownTrigger = "01_loop_to_04_start";
    const string LieDownTrigger = "02_loop_to_03_start";
    static readonly string SitUpTrigger = AnimatorTriggerMapper(State.SLEEP, State.SIT);
    static readonly string StandUpTrigger = AnimatorTriggerMapper(State.SIT, State.STAND);

    double _lastCrossfadeFinishTime = Time.RealNow;
    bool _crossfading;

    public StateInfo Current => animator.CurrentState();

    Wait BufferOver => Wait.Seconds((float)(_lastCrossfadeFinishTime + CROSSFADE_BUFFER - Time.RealNow));

    public static string AnimatorTriggerMapper(State before, State next) =>
        $"0{(int)before}_loop_to_0{(int)next}_{(before == next ? "end" : "start")}";

    public bool IsIn(string motionName) => Current.Name == motionName;

    /// <param name="startTime">The share of the motion that is skipped.</param>
    public void PlayImmediately(string motionName, float startTime = 0) =>
        animator.CrossFade(motionName, ShortestBlend, from: startTime);

    public IEnumerator<Wait> CrossFadeToSpecificMotion(string motionName, float blendTime)
    {
        var timeUp = Time.RealNow + CEOSSFADE_TIMEOUT;
        while (_crossfading && Time.RealNow < timeUp)
            yield return Wait.Frame;
        if (_crossfading)
        {
            _crossfading = false;
            character.BeginAnew();
            yield break;
        }
        _crossfading = true;
        try
        {
            yield return BufferOver;
            animator.CrossFade(motionName, blendTime);
            yield return Wait.Seconds(blendTime);
            _lastCrossfadeFinishTime = Time.RealNow;
        }
        finally
        {
            _crossfading = false;
        }
    }

    /// <param name="timeOut">Real seconds after which the character is reset instead; 0 waits for ever.</param>
    public IEnumerator<Wait> AnimationWaiter(string animationName, double timeOut = 0)
    {
        yield return BufferOver;
        yield return Wait.Frame;
        var timeUp = timeOut > 0 ? Time.RealNow + timeOut : double.PositiveInfinity;
        while (!IsIn(animationName) && Time.RealNow < timeUp)
            yield return Wait.Frame;
        if (!IsIn(animationName))
            character.BeginAnew();
    }

    public IEnumerator<Wait> StandToSleep()
    {
        yield return ChangePosture(STAND_LOOP, SitDownTrigger, SIT_LOOP);
        yield return ChangePosture(SIT_LOOP, LieDownTrigger, SLEEP_LOOP);
    }

    public IEnumerator<Wait> SleepToSit()
    {
        yield return ChangePosture(SLEEP_LOOP, SitUpTrigger, SIT_LOOP);
    }

    public IEnumerator<Wait> SleepToStand()
    {
        yield return ChangePosture(SLEEP_LOOP, SitUpTrigger, SIT_LOOP);
        yield return ChangePosture(SIT_LOOP, StandUpTrigger, STAND_LOOP);
    }

    /// <summary>Starts up from sleep.</summary>
    public IEnumerator<Wait> SleepToSitImmediately()
    {
        PlayImmediately(SLEEP_END);
        yield return Wait.Seconds(WakingSeconds);
        yield return Wait.Until(() => IsIn(SIT_LOOP));
    }

    /// <summary>Plumps down on the floor, and gets up again.</summary>
    public IEnumerator<Wait> Landing()
    {
        PlayImmediately(SIT_START);
        yield return Wait.Seconds(LandingSeconds);
        yield return ChangePosture(SIT_LOOP, StandUpTrigger, STAND_LOOP);
    }

    Routine ChangePosture(string from, string trigger, string to) => character.Start(Trigger(from, trigger, to));

    /// <summary>The trigger is set only where it is taken, so none is left over when the change is cut short.</summary>
    IEnumerator<Wait> Trigger(string from, string trigger, string to)
    {
        while (!IsIn(to))
        {
            if (IsIn(from))
                animator.SetTrigger(trigger);
            yield return Wait.Frame;
        }
    }
}
