namespace Engine;

/// <summary>What a routine waits for. A wait that is already over costs no frame.</summary>
public abstract class Wait
{
    /// <summary>
    /// Two reused waits, one for even frames and one for odd: routines still check the last frame's while others take
    /// this one's.
    /// </summary>
    static readonly FrameWait[] FrameWaits = [new(), new()];

    /// <summary>Until the next frame. To be waited for at once, not kept.</summary>
    public static Wait Frame
    {
        get
        {
            var wait = FrameWaits[Time.FrameCount % 2];
            wait.Number = Time.FrameCount;
            return wait;
        }
    }

    /// <summary>Until this frame has been drawn.</summary>
    public static Wait EndOfFrame { get; } = new EndOfFrameWait();

    public abstract bool IsOver { get; }

    /// <summary>Lets a routine wait for another: <c>yield return Start(Other());</c></summary>
    public static implicit operator Wait(Routine routine) => new RoutineWait(routine);

    /// <summary>Waits by the game's clock, which may stand still.</summary>
    public static Wait Seconds(float seconds) => new ClockWait(Clock.Game, seconds);

    public static Wait RealSeconds(float seconds) => new ClockWait(Clock.Real, seconds);

    public static Wait While(Func<bool> condition) => new ConditionWait(condition, wanted: false);

    public static Wait Until(Func<bool> condition) => new ConditionWait(condition, wanted: true);

    sealed class FrameWait : Wait
    {
        public int Number { get; set; }

        public override bool IsOver => Time.FrameCount != Number;
    }

    sealed class EndOfFrameWait : Wait
    {
        public override bool IsOver => false;
    }

    sealed class ClockWait(Clock clock, float seconds) : Wait
    {
        readonly double _end = Time.NowBy(clock) + seconds;

        // Sums of frame lengths miss the exact time by rounding, so half a millisecond early counts as over.
        public override bool IsOver => Time.NowBy(clock) >= _end - 0.0005;
    }

    sealed class ConditionWait(Func<bool> condition, bool wanted) : Wait
    {
        public override bool IsOver => condition() == wanted;
    }

    internal sealed class RoutineWait(Routine routine) : Wait
    {
        public Routine Routine { get; } = routine;

        public override bool IsOver => Routine.HasEnded;
    }
}
