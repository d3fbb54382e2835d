using System.Numerics;
using Xunit;

namespace Engine.Tests;

public sealed class AnimatorTests : EngineTest
{
    const float Frame60 = 1 / 60f;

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
        var root = Make("Show clip", "  Box at=3,4\n    + Gauge\n    Dot at=1,1\n      + Gauge\n");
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
        Write("Up.clip", "Box\n  y 0:0 1:10");
        Write("Side.clip", "Box\n  x 0:7");
        var root = Make("Up clip\n  next -> Side\nSide clip\n  next -> Idle\nIdle", "  Box at=1,2\n");
        var (box, animator) = (root.Child("Box")!.Place, root.Get<Animator>()!);
        Frame();
        Frame(1);
        Assert.Equal(new Vector2(1, 10), box.AnchoredPosition);
        animator.SetTrigger("next");
        Frame();
        Assert.Equal(new Vector2(7, 2), box.AnchoredPosition);
        animator.SetTrigger("next");
        Frame();
        Assert.Equal(new Vector2(1, 2), box.AnchoredPosition);
    }

    SceneObject Make(string controller, string children = "")
    {
        Write("Test.anim", controller);
        Write("Test.tmpl", "Root\n  + Animator controller=Test\n" + children);
        var root = Template.Load("Test")!.Create();
        root.Get<Animator>()!.StateEntered += state => _entered.Add(state.Name);
        return root;
    }
}
