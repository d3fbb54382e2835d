using System.Numerics;
using Xunit;

namespace Engine.Tests;

public sealed class AnimatorTests : FrameTest
{
    readonly List<string> _entered = [];

    [Fact]
    public void A_clip_moves_turns_scales_colours_and_hides_what_it_names()
    {
        Write(
            "Show.clip",
            """
            clip length=1
            Box
              at 0:0,0 1:10,20
              turn 0:0 1:90
              scale 0:1 out 1:2
              color 0:#000000 1:#ffffff
              shown 0:true 0.5:false
            Box/Dot
              +y 0:0 1:5
              Gauge.Value 0:1 1:3
              Gauge.Count 0:0 1:10
            """
        );
        var root = Make("Show clip", "  Box at=3,4\n    + Gauge\n    Dot at=1,1\n      + Gauge\n").Object;
        var box = root.Child("Box")!;
        var dot = root.Find("Dot")!;
        Frame();
        Assert.Equal(Vector3.Zero, box.Place.LocalPosition);
        Frame(0.25f);
        Assert.True(box.Active);
        Frame(0.25f);
        Assert.Equal(new Vector3(5, 10, 0), box.Place.LocalPosition);
        Assert.Equal(45, box.Place.LocalAngles.Z, 0.01f);
        Assert.Equal(new Vector3(1.75f), box.Place.LocalScale);
        Assert.Equal(new Color(0.5f, 0.5f, 0.5f), box.Get<Gauge>()!.Color);
        Assert.False(box.Active);
        Assert.Equal(new Vector3(1, 3.5f, 0), dot.Place.LocalPosition);
        Assert.Equal((2, 5), (dot.Get<Gauge>()!.Value, dot.Get<Gauge>()!.Count));
    }

    [Fact]
    public void What_a_state_does_not_move_stands_as_in_the_template()
    {
        Write("Up.clip", "Box\n  y 0:0 0.25:10");
        Write("Side.clip", "Box\n  x 0:7");
        var animator = Make("Up clip\n  next -> Side\nSide clip\n  next -> Idle\nIdle", "  Box at=1,2\n");
        var box = animator.Object.Child("Box")!.Place;
        Frame();
        Frame(0.25f);
        Assert.Equal(new Vector2(1, 10), box.AnchoredPosition);
        animator.SetTrigger("next");
        Frame();
        Assert.Equal(new Vector2(7, 2), box.AnchoredPosition);
        animator.SetTrigger("next");
        Frame();
        Assert.Equal(new Vector2(1, 2), box.AnchoredPosition);
    }

    [Fact]
    public void States_follow_triggers_values_and_the_clip_s_end()
    {
        Write("Short.clip", "clip length=0.2");
        var animator = Make(
            """
            Idle
              go -> Run
              level>2 hot=true -> Boil
            Run clip=Short
              -> Rest
            Rest clip=Short tag=calm
              -> Idle at=2
            Boil
            *
              reset -> Idle
            """
        );
        Frame();
        animator.SetTrigger("go");
        Assert.Equal("Idle", animator.CurrentState().Name);
        Frame();
        Assert.Equal(("Run", 0), (animator.CurrentState().Name, animator.CurrentState().NormalizedTime));
        Frame(0.3f);
        // The tenth of a second that Run was over its end already belongs to Rest.
        Assert.Equal(("Rest", "calm"), (animator.CurrentState().Name, animator.CurrentState().Tag));
        Assert.Equal(0.5f, animator.CurrentState().NormalizedTime, 0.001f);
        Frame(0.2f);
        Assert.Equal("Rest", animator.CurrentState().Name);
        Frame(0.2f);
        animator.Set("level", 3);
        Frame();
        Assert.Equal("Idle", animator.CurrentState().Name);
        animator.Set("hot", value: true);
        Frame();
        animator.SetTrigger("reset");
        animator.Set("level", 0);
        Frame();
        Assert.Equal(["Idle", "Run", "Rest", "Idle", "Boil", "Idle"], _entered);
    }

    [Fact]
    public void A_fade_mixes_poses_and_counts_as_the_new_state_from_its_start()
    {
        Write("Low.clip", "Box\n  y 0:0\n  roll 0:350");
        Write("High.clip", "clip length=1\nBox\n  y 0:10\n  roll 0:10");
        var animator = Make("Low clip\nHigh clip", "  Box\n");
        var box = animator.Object.Child("Box")!.Place;
        Frame();
        animator.CrossFade("High", 0.2f);
        Assert.Equal("High", animator.CurrentState().Name);
        Frame();
        Assert.Equal(0, box.AnchoredPosition.Y);
        Frame(0.1f);
        Assert.True(animator.IsInTransition);
        Assert.Equal(5, box.AnchoredPosition.Y, 0.001f);
        Assert.Equal(0, MathF.IEEERemainder(box.LocalAngles.Z, 360), 0.01f);
        Frame(0.1f);
        Assert.False(animator.IsInTransition);
        Assert.Equal(10, box.AnchoredPosition.Y);
    }

    [Fact]
    public void Calls_on_the_time_line_come_once_a_round()
    {
        Write("Beat.clip", "clip loop length=0.2\n0 Done\n0.1 PlaySE 3");
        var animator = Make("Beat clip", "  + Gauge\n");
        var calls = animator.Get<Gauge>()!.Calls;
        Frame();
        Frame(0.05f);
        Assert.Equal(["Done"], calls);
        Frame(0.3f);
        Assert.Equal(["Done", "PlaySE 3", "Done", "PlaySE 3"], calls);
    }

    [Fact]
    public void A_chain_of_clips_leaves_out_no_call()
    {
        Write("First.clip", "clip length=0.2\n0 PlaySE 1");
        Write("Second.clip", "clip length=0.1\n0 PlaySE 2");
        Write("Third.clip", "clip length=1\n0 PlaySE 3\n0.5 Done");
        var animator = Make("First clip\n  -> Second\nSecond clip\n  -> Third\nThird clip", "  + Gauge\n");
        var calls = animator.Get<Gauge>()!.Calls;
        Frame();
        Frame(0.33f);
        Frame(0.1f);
        Assert.Equal(["PlaySE 1", "PlaySE 2", "PlaySE 3"], calls);
    }

    [Fact]
    public void Showing_an_object_starts_its_animator_anew_with_triggers_forgotten()
    {
        Write("Move.clip", "Box\n  y 0:0 0.2:10");
        var animator = Make("Idle\n  go -> Move\nMove clip", "  Box at=0,3\n");
        var box = animator.Object.Child("Box")!.Place;
        animator.Play("Move");
        Frame();
        Frame(0.1f);
        Assert.Equal(5, box.AnchoredPosition.Y, 0.001f);
        animator.SetTrigger("go");
        animator.Object.Hide();
        Assert.Equal(3, box.AnchoredPosition.Y);
        animator.Object.Show();
        Frame();
        Assert.Equal("Idle", animator.CurrentState().Name);
    }

    [Fact]
    public void A_copy_made_while_an_animation_runs_stands_as_in_the_template()
    {
        Write("Move.clip", "Box\n  y 0:0 0.2:10\nDot\n  shown 0:false");
        var animator = Make("Idle\nMove clip", "  Box at=0,3\n  Dot\n");
        animator.Play("Move");
        Frame();
        Frame(0.1f);
        var copy = animator.Object.Copy();
        Assert.Equal((3, true), (copy.Child("Box")!.Place.AnchoredPosition.Y, copy.Child("Dot")!.Active));
        Assert.Equal(5, animator.Object.Child("Box")!.Place.AnchoredPosition.Y, 0.001f);
    }

    [Fact]
    public void A_call_that_fails_leaves_the_others_on_the_time_line()
    {
        Write("Beat.clip", "clip length=1\n0 Fail\n0 Done");
        var animator = Make("Beat clip", "  + Gauge\n");
        Frame();
        Frame(0.05f);
        Assert.Equal(["Done"], animator.Get<Gauge>()!.Calls);
    }

    [Fact]
    public void Animators_keep_their_own_clock_and_speed()
    {
        Write("Long.clip", "clip length=1");
        var animator = Make("Long clip");
        animator.Clock = Clock.Real;
        Frame();
        Time.Scale = 0;
        Frame(0.1f);
        animator.Speed = 2;
        Frame(0.1f);
        Assert.Equal(0.3f, animator.CurrentState().NormalizedTime, 0.001f);
        animator.Clock = Clock.Game;
        Frame(0.1f);
        Assert.Equal(0.3f, animator.CurrentState().NormalizedTime, 0.001f);
    }

    [Fact]
    public void Other_clips_take_the_place_of_those_they_are_named_for()
    {
        Write("Plain.clip", "Box\n  x 0:1");
        Write("Fancy.clip", "Box\n  x 0:2");
        var animator = Make("Plain clip", "  Box\n");
        animator.Controller = animator.Controller!.With(
            new Dictionary<string, AnimationClip> { ["Plain"] = Resources.Load<AnimationClip>("Fancy")! }
        );
        Frame();
        Assert.Equal(2, animator.Object.Child("Box")!.Place.AnchoredPosition.X);
    }

    [Fact]
    public void A_routine_waits_for_what_an_animator_plays()
    {
        Write("Short.clip", "clip length=0.2");
        var animator = Make("Idle\n  go -> Short\nShort clip\n  -> Idle");
        Assert.True(new WaitForAnimation(null).IsOver);
        Assert.True(new WaitForAnimation(animator).IsOver);
        var coming = new WaitForAnimation(animator, "Short");
        Assert.False(coming.IsOver);
        animator.SetTrigger("go");
        Frame();
        Assert.True(coming.IsOver);
        var playing = new WaitForAnimation(animator);
        Frame(0.19f);
        Assert.False(playing.IsOver);
        Frame(0.02f);
        Assert.True(playing.IsOver);
    }

    [Fact]
    public void Mistakes_are_told_with_file_and_line()
    {
        var faults = new List<string>();
        void Note(TemplateFault fault) => faults.Add(fault.Message);
        Template.FaultFound += Note;
        Write("Bad.clip", "Box\n  x 0:1 oops\n  y 0:1\nGone\n  y 0:1\n0.5 Nothing");
        var animator = Make("Bad clip\n  go -> Nowhere", "  Box\n");
        animator.CheckNames();
        Template.FaultFound -= Note;
        Assert.Equal(
            [
                "Bad.clip:2: \"oops\" is neither a key nor a way to reach one",
                "Test.anim:2: there is no state \"Nowhere\"",
                "Bad.clip:5: there is no object \"Gone\" (on Test(Clone))",
                "Bad.clip:6: Test(Clone) has no method \"Nothing\"",
            ],
            faults
        );
    }

    Animator Make(string controller, string children = "")
    {
        Write("Test.anim", controller);
        Write("Test.tmpl", "Root\n  + Animator controller=Test\n" + children);
        var animator = Template.Load("Test")!.Create().Get<Animator>()!;
        animator.StateEntered += state => _entered.Add(state.Name);
        return animator;
    }
}
