using static Lumo.CharacterMotionController.AnimationName;

namespace Lumo;

public abstract partial class CharacterState
{
    /// <summary>Seconds in which the first and last motions of a state take over.</summary>
    const float QuickBlend = 0.1f;

    protected CharacterMotionController Motion => Character.MotionController;

    protected void Play(string motion) => Motion.PlayImmediately(motion);

    protected Routine CrossFade(string motion, float seconds = QuickBlend) =>
        Do(Motion.CrossFadeToSpecificMotion(motion, seconds));

    protected Routine WaitFor(string motion) => Do(Motion.AnimationWaiter(motion));

    /// <summary>Plays a motion at once, and waits until the character stands after it.</summary>
    protected Routine PlayThrough(string motion)
    {
        Play(motion);
        return WaitFor(STAND_LOOP);
    }

    /// <summary>Fades to a motion, and waits until the character stands after it.</summary>
    protected Routine FadeThrough(string motion, float seconds = QuickBlend) => Do(FadeAndWait(motion, seconds));

    protected Routine StandUp() => PlayThrough(STAND_START);

    /// <summary>Sleep begins lying, so the state before it has to get the character down.</summary>
    protected Routine LieDownIfSleepFollows() => Do(LieDown());

    IEnumerator<Wait> FadeAndWait(string motion, float seconds)
    {
        yield return CrossFade(motion, seconds);
        yield return WaitFor(STAND_LOOP);
    }

    IEnumerator<Wait> LieDown()
    {
        if (NextState == CharacterController.State.SLEEP)
            yield return Do(Motion.StandToSleep());
    }
}
