namespace Lumo;

/// <summary>The lock sign over whatever is held: steady at first, blinking in the last second, fading in its last half.</summary>
public static class HoldLight
{
    const float BlinkFrom = 1;
    const float FadeFrom = 0.5f;
    const float BlinkPeriod = 0.2f;

    public static bool IsLit(float timeLeft) =>
        timeLeft is > BlinkFrom or < FadeFrom || timeLeft % BlinkPeriod < BlinkPeriod / 2;

    public static float Alpha(float timeLeft) => Math.Min(1, timeLeft / FadeFrom);

    /// <summary>How the sign looks now, or none while nothing is held. An item's hold comes before a skill's.</summary>
    /// <param name="skillTimeScale">The speed at which the open skill lets the held thing run.</param>
    public static (bool IsLit, float Alpha)? Now(float skillTimeScale)
    {
        var play = PuzzleManager.Inst!;
        if (play.IsHoldTimeLeft)
            return (play.IsHoldLight, play.HoldLightAlpha);
        // In a lesson it isn't the skill that holds the time.
        if (play.ActiveSkill.IsOpened && skillTimeScale <= 0 && TutorialPuzzleManager.Inst is not { IsTeaching: true })
            return (IsLit(play.ActiveSkill.TimeLeft), Alpha(play.ActiveSkill.TimeLeft));
        return null;
    }
}
