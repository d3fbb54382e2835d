using System.Runtime.CompilerServices;

namespace Testing;

/// <summary>
/// Runs frames as the window does, but as fast as it can. Before each frame the test's clock moves on and the background
/// work is done, so nothing depends on the machine's speed.
/// </summary>
public static class FrameLoop
{
    public const float FrameTime = 1 / 60f;

    /// <summary>How many frames a test waits for one thing before it fails: two minutes of the game's time.</summary>
    const int MaxFrames = 2 * 60 * 60;

    /// <summary>Raised after each frame.</summary>
    public static event Action? FrameEnded;

    /// <summary>Whether frames are painted where there is a graphics card. A real one takes long for each.</summary>
    public static bool IsPainting { get; set; } = true;

    public static void Frame(float seconds = FrameTime)
    {
        FreshStart.Clock.Advance(TimeSpan.FromSeconds(seconds));
        FinishBackgroundWork();
        Runtime.Frame(seconds, IsPainting);
        FrameEnded?.Invoke();
    }

    public static void Frames(int count, float seconds = FrameTime)
    {
        for (var i = 0; i < count; i++)
            Frame(seconds);
    }

    /// <summary>Everything that can be read on the screen.</summary>
    public static IEnumerable<string> ShownTexts =>
        Scenes.ListShown().Select(static thing => thing.Get<Label>()?.Text ?? "").Where(static text => text.Length > 0);

    /// <summary>What a test that gives up has before it.</summary>
    public static string DescribeScreen() =>
        $"The scene is {Scenes.Active.Name}; it says: {string.Join(" | ", ShownTexts)}. Errors: {string.Join(" | ", FreshStart.LoggedErrors)}";

    /// <param name="complaint">What to say if it never happens, before the screen is described; else the condition.</param>
    public static void FramesUntil(
        Func<bool> isDone,
        Func<string>? complaint = null,
        [CallerArgumentExpression(nameof(isDone))] string condition = ""
    )
    {
        for (var frames = 0; !isDone(); frames++)
        {
            if (frames == MaxFrames)
                throw new TimeoutException($"{complaint?.Invoke() ?? $"In vain: {condition}."} {DescribeScreen()}");
            Frame();
        }
    }

    /// <summary>Does the background work that has been begun, without a frame.</summary>
    public static void FinishBackgroundWork() => Background.LockStep?.Finish();
}
