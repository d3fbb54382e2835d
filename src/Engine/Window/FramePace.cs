namespace Engine;

/// <summary>
/// Says when frames are due. All frames are equally long, and a slow machine runs several for one picture, so that rules
/// which count frames keep their speed.
/// </summary>
public sealed class FramePace
{
    /// <summary>More than this is a hang, after which the game goes on instead of leaping.</summary>
    const int MaxFrames = 5;

    /// <summary>The length of a frame at <see cref="Time.TargetFrameRate"/>.</summary>
    public static double FrameSeconds => 1.0 / Math.Max(1, Time.TargetFrameRate);

    /// <summary>When the next frame is due, in seconds of the caller's clock.</summary>
    public double Next { get; private set; }

    /// <summary>Gives the number of frames that are due, and counts them as run.</summary>
    public int TakeDue(double now)
    {
        if (now < Next)
            return 0;
        var due = Math.Floor((now - Next) / FrameSeconds) + 1;
        Next += due * FrameSeconds;
        return (int)Math.Min(due, MaxFrames);
    }
}
