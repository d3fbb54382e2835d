namespace Engine;

/// <summary>The clocks of the frame loop. They stand still while a frame is worked on.</summary>
public static class Time
{
    /// <summary>The length of a physics step in seconds. Rules of the game count steps, so it never changes.</summary>
    public const float Step = 0.02f;

    /// <summary>The longest time that one frame may add; after a hang the game goes on instead of jumping ahead.</summary>
    const float LongestFrame = 1 / 3f;

    static float _owedSteps;

    /// <summary>How fast game time runs. At 0 it stands still, and with it the physics steps.</summary>
    public static float Scale { get; set; } = 1;

    /// <summary>The frames a second that the window runs, even where it can show fewer; rules may count them.</summary>
    public static int TargetFrameRate { get; set; } = 60;

    /// <summary>Seconds of game time since the last frame.</summary>
    public static float Delta { get; private set; }

    /// <summary>Seconds of real time since the last frame.</summary>
    public static float RealDelta { get; private set; }

    /// <summary>Game time since the start.</summary>
    public static double Now { get; private set; }

    /// <summary>Real time since the start, as counted by frames.</summary>
    public static double RealNow { get; private set; }

    public static int FrameCount { get; private set; }

    /// <summary>The clock for dates and for time-outs of background work: the machine's, or one that a test moves.</summary>
    public static TimeProvider Provider { get; set; } = TimeProvider.System;

    /// <summary>The local date and time of day. Unlike the other clocks it goes on during a frame and a pause.</summary>
    public static DateTime Date => Provider.GetLocalNow().DateTime;

    public static float DeltaBy(Clock clock) => clock == Clock.Game ? Delta : RealDelta;

    public static double NowBy(Clock clock) => clock == Clock.Game ? Now : RealNow;

    internal static void Advance(float seconds)
    {
        RealDelta = Math.Clamp(seconds, 0, LongestFrame);
        Delta = RealDelta * Scale;
        RealNow += RealDelta;
        Now += Delta;
        _owedSteps += Delta;
        FrameCount++;
    }

    /// <summary>True while a physics step is due; each call takes one.</summary>
    internal static bool TakeStep()
    {
        // Rounding must not make the fifth step of 0.1 seconds late.
        if (Scale == 0 || _owedSteps < Step - 1e-5f)
            return false;
        _owedSteps -= Step;
        return true;
    }

    internal static void Reset()
    {
        (Scale, TargetFrameRate, Delta, RealDelta, Now, RealNow, FrameCount, _owedSteps) = (1, 60, 0, 0, 0, 0, 0, 0);
    }
}
