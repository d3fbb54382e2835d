using Xunit;

namespace Engine.Tests;

public sealed class LockStepTests : FrameTest
{
    [Fact]
    public void Work_is_done_in_the_frame_after_it_began_and_never_sooner()
    {
        using var thread = new BackgroundThread("jobs");
        var hasRun = false;
        thread.Add(() => hasRun = true);
        var quick = Background.Run(static () => 1);
        var elsewhere = Background.Run(static async () => await Background.Idle(Background.Run(() => Task.Delay(20))));
        Assert.Equal((false, false, false), (hasRun, quick.IsCompleted, elsewhere.IsCompleted));
        Frame();
        Assert.Equal((true, true, true), (hasRun, quick.IsCompleted, elsewhere.IsCompleted));
    }

    [Fact]
    public void Idle_work_lets_frames_pass_and_its_time_runs_by_them()
    {
        var work = Background.Run(static () => Background.Idle(Task.Delay(TimeSpan.FromSeconds(30), Time.Provider)));
        FramesUntil(() => work.IsCompleted);
        Assert.Equal(30, Time.RealNow, 0.1);
    }
}
