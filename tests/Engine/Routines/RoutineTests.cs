using Xunit;

namespace Engine.Tests;

public sealed class RoutineTests : FrameTest
{
    readonly List<string> _log = [];

    [Fact]
    public void The_first_step_runs_in_the_caller_and_each_frame_wait_costs_one_frame()
    {
        var runner = NewRunner();
        runner.Start(Steps());
        Assert.Equal(["a"], _log);
        Frame();
        Assert.Equal(["a", "b"], _log);

        IEnumerator<Wait> Steps()
        {
            _log.Add("a");
            yield return Wait.Frame;
            _log.Add("b");
        }
    }

    [Fact]
    public void A_wait_that_is_over_is_no_wait()
    {
        var runner = NewRunner();
        runner.Start(Steps());
        Assert.Equal(["end"], _log);

        IEnumerator<Wait> Steps()
        {
            yield return Wait.While(() => false);
            yield return Wait.Seconds(0);
            yield return runner.Start(Nothing());
            _log.Add("end");
        }
    }

    [Fact]
    public void Game_seconds_stand_still_with_the_game_and_real_seconds_do_not()
    {
        var runner = NewRunner();
        runner.Start(Steps(Wait.Seconds(0.5f), "game"));
        runner.Start(Steps(Wait.RealSeconds(0.5f), "real"));
        Time.Scale = 0;
        Frames(30);
        Assert.Equal(["real"], _log);
        Time.Scale = 1;
        Frames(29);
        Assert.Equal(["real"], _log);
        Frame();
        Assert.Equal(["real", "game"], _log);
    }

    [Theory]
    [InlineData("ends")]
    [InlineData("is stopped")]
    [InlineData("fails")]
    [InlineData("loses its object")]
    public void A_waiting_routine_goes_on_in_the_frame_in_which_the_other(string how)
    {
        var (runner, other) = (NewRunner(), NewRunner());
        var waitedFor = other.Start(Other());
        runner.Start(Steps(waitedFor, "on"));
        Frame();
        if (how == "is stopped")
            waitedFor.Stop();
        if (how == "loses its object")
            other.Object.Destroy();
        Assert.Equal(how is "is stopped" or "loses its object" ? ["on"] : [], _log);
        Frame();
        Assert.Equal(["on"], _log);

        IEnumerator<Wait> Other()
        {
            yield return Wait.Frame;
            yield return Wait.Frame;
            if (how == "fails")
                throw new InvalidOperationException("meant to fail");
            if (how != "ends")
                yield return Wait.Frame;
        }
    }

    [Fact]
    public void Stopping_ends_the_waited_for_routine_of_the_same_component_only()
    {
        var (runner, other) = (NewRunner(), NewRunner());
        var own = runner.Start(Steps(Wait.Frame, "own"));
        var foreign = other.Start(Steps(Wait.Frame, "foreign"));
        var first = runner.Start(Steps(own, "never"));
        var second = runner.Start(Steps(foreign, "never"));
        first.Stop();
        second.Stop();
        Frame();
        Assert.Equal(["foreign"], _log);
    }

    [Fact]
    public void A_routine_that_stops_the_one_waiting_for_it_goes_on_itself()
    {
        var runner = NewRunner();
        Routine? outer = null;
        outer = runner.Start(Outer());
        Frames(3);
        Assert.Equal(["after the order", "next frame"], _log);

        IEnumerator<Wait> Outer()
        {
            yield return Wait.Frame;
            yield return runner.Start(Inner());
            _log.Add("never");
        }

        IEnumerator<Wait> Inner()
        {
            yield return Wait.Frame;
            outer!.Stop();
            _log.Add("after the order");
            yield return Wait.Frame;
            _log.Add("next frame");
        }
    }

    [Fact]
    public void A_routine_that_stops_itself_runs_to_its_next_wait()
    {
        var runner = NewRunner();
        runner.Start(Steps());
        Frames(2);
        Assert.Equal(["still here"], _log);

        IEnumerator<Wait> Steps()
        {
            runner.StopAll();
            _log.Add("still here");
            yield return Wait.Frame;
            _log.Add("never");
        }
    }

    [Fact]
    public void A_routine_whose_object_the_waited_for_one_destroys_runs_to_its_next_wait()
    {
        var (dialog, hub) = (NewRunner(), NewRunner());
        dialog.Start(Steps());
        Frames(4);
        Assert.Equal(["destroyed", "last words"], _log);

        IEnumerator<Wait> Steps()
        {
            yield return hub.Start(Destroy());
            _log.Add("last words");
            yield return Wait.Frame;
            _log.Add("never");
        }

        IEnumerator<Wait> Destroy()
        {
            yield return Wait.Frame;
            dialog.Object.Destroy();
            _log.Add("destroyed");
            yield return Wait.Frame;
        }
    }

    [Fact]
    public void Hiding_an_ancestor_ends_a_routine_for_good()
    {
        var root = new SceneObject("root");
        var runner = new SceneObject("child", root).Add<Runner>();
        runner.Start(Steps(Wait.Frame, "never"));
        root.Hide();
        root.Show();
        Frames(2);
        Assert.Empty(_log);
    }

    [Fact]
    public void A_wait_for_the_frames_end_comes_after_all_late_updates()
    {
        var runner = NewRunner();
        new SceneObject("late").Add<LateTeller>().Log = _log;
        runner.Start(Steps(Wait.EndOfFrame, "drawn"));
        Frame();
        Assert.Equal(["late", "drawn"], _log);
    }

    [Fact]
    public void Waiting_from_frame_to_frame_costs_no_memory()
    {
        NewRunner().Start(Steps());
        Frames(3);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Frames(10);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());

        static IEnumerator<Wait> Steps()
        {
            while (true)
                yield return Wait.Frame;
        }
    }

    [Theory]
    [InlineData("is stopped")]
    [InlineData("stops itself")]
    [InlineData("is hidden")]
    [InlineData("is destroyed")]
    public void A_routine_that_ends_early_lets_go_of_what_it_holds(string end)
    {
        var runner = NewRunner();
        var routine = runner.Start(Steps());
        if (end == "is stopped")
            routine.Stop();
        runner.Object.Active = end != "is hidden";
        if (end == "is destroyed")
            runner.Object.Destroy();
        Frames(3);
        Assert.Equal(["let go"], _log);

        IEnumerator<Wait> Steps()
        {
            try
            {
                yield return Wait.Frame;
                if (end == "stops itself")
                    runner.StopAll();
                yield return Wait.Frame;
                _log.Add("went on");
            }
            finally
            {
                _log.Add("let go");
            }
        }
    }

    static Runner NewRunner() => new SceneObject("runner").Add<Runner>();

    static IEnumerator<Wait> Nothing()
    {
        yield break;
    }

    IEnumerator<Wait> Steps(Wait wait, string then)
    {
        yield return wait;
        _log.Add(then);
    }

    sealed class Runner : Component;

    sealed class LateTeller : Component
    {
        public List<string>? Log;

        protected override void OnLateUpdate() => Log?.Add("late");
    }
}
