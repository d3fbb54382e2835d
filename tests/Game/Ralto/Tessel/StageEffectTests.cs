using System.Globalization;
using System.Numerics;
using Tamrin.Ralto.Tessel;
using Xunit;
using static Tamrin.Ralto.Tessel.BaseScriptStageEffect;

namespace Game.Tests;

public sealed class StageEffectTests : StageTest
{
    static readonly Dictionary<string, Func<BaseScriptStageEffect>> Effects = new()
    {
        ["move"] = () => new ScriptStageEffectImageMove(0, 1, EasingType.linear, "left", new(1, 0, 0)),
        ["move freely"] = () => new ScriptStageEffectImageMove(0, 1, EasingType.quadIn, null, new(5, 2, 0)),
        ["slide in left"] = () => SlideIn("left"),
        ["slide in top"] = () => SlideIn("top"),
        ["slide out right"] = () => new ScriptStageEffectImageSlideOut(0, 1, EasingType.linear, "right"),
        ["slide out bottom"] = () => new ScriptStageEffectImageSlideOut(0, 1, EasingType.linear, "bottom"),
        ["jump"] = () => new ScriptStageEffectImageRootJump(0, 1, height: 4),
        ["late jump"] = () => new ScriptStageEffectImageRootJump(0.5f, 1, height: 4),
        ["quake"] = () => Quake(duration: 1),
        ["dye"] = () => new ScriptStageEffectImageColor(0, 1, EasingType.quadOut, new(0, 0, 0)),
        ["fade in"] = () =>
            new ScriptStageEffectImageFadeIn(0, 1, EasingType.linear, Color.White, "left", Vector3.UnitX),
        ["fade out"] = () => new ScriptStageEffectImageFadeOut(0, 1, EasingType.linear),
    };

    readonly ScriptResourceImageChara _chara;

    public StageEffectTests()
    {
        _chara = Chara("mimi", "smile");
        _chara.StagePosition = new(1, 2, 0);
    }

    [Theory]
    [InlineData(EasingType.linear, 0.5f)]
    [InlineData(EasingType.quadIn, 0.25f)]
    [InlineData(EasingType.quadOut, 0.75f)]
    public void Each_easing_has_its_own_middle(EasingType easing, float middle) =>
        Assert.Equal([0, middle, 1], new[] { 0, 0.5f, 1 }.Select(progress => GetEasingRatio(progress, easing)));

    /// <summary>Where the character stands, where its root is and how it is dyed, after so many tenths of a second.</summary>
    [Theory]
    [InlineData("move", 5, "at -0.5,1.5 root 0,0 dyed 1,1")]
    [InlineData("move", 20, "at -2,1 root 0,0 dyed 1,1 left")]
    [InlineData("move freely", 5, "at 2,2 root 0,0 dyed 1,1")]
    [InlineData("slide in left", 2, "at 10,0 root 0,0 dyed 1,1")]
    [InlineData("slide in left", 20, "at -2,1 root 0,0 dyed 1,1 left")]
    [InlineData("slide in top", 2, "at 1,-20 root 0,0 dyed 1,1")]
    [InlineData("slide out right", 5, "at 5.5,2 root 0,0 dyed 1,1")]
    [InlineData("slide out bottom", 5, "at 1,-9 root 0,0 dyed 1,1")]
    [InlineData("slide out bottom", 20, "at 0,-50 root 0,0 dyed 1,1 standby")]
    [InlineData("jump", 2, "at 1,2 root 0,2.56 dyed 1,1")]
    [InlineData("jump", 5, "at 1,2 root 0,4 dyed 1,1")]
    [InlineData("jump", 20, "at 1,2 root 0,0 dyed 1,1")]
    [InlineData("late jump", 4, "at 1,2 root 0,0 dyed 1,1")]
    [InlineData("late jump", 7, "at 1,2 root 0,2.56 dyed 1,1")]
    [InlineData("quake", 2, "at 1,2 root -3,0 dyed 1,1")]
    [InlineData("quake", 4, "at 1,2 root 3,0 dyed 1,1")]
    [InlineData("quake", 20, "at 1,2 root 0,0 dyed 1,1")]
    [InlineData("dye", 5, "at 1,2 root 0,0 dyed 0.25,1")]
    [InlineData("fade in", 6, "at -2,1 root 0,0 dyed 1,0 left")]
    [InlineData("fade in", 30, "at -2,1 root 0,0 dyed 1,1 left")]
    [InlineData("fade out", 5, "at 1,2 root 0,0 dyed 1,0.5")]
    [InlineData("fade out", 20, "at 0,-50 root 0,0 dyed 1,0 standby")]
    public void An_effect_takes_a_picture_along(string effect, int ticks, string expected)
    {
        _chara.Controller.AddStageEffect(Effects[effect]());
        Frames(ticks, Tick);
        Assert.Equal(expected, State);
    }

    [Theory]
    [InlineData("move", "at -2,1 root 0,0 dyed 1,1 left")]
    [InlineData("slide in left", "at -2,1 root 0,0 dyed 1,1 left")]
    [InlineData("slide out right", "at 0,-50 root 0,0 dyed 1,1 standby")]
    [InlineData("jump", "at 1,2 root 0,0 dyed 1,1")]
    [InlineData("quake", "at 1,2 root 0,0 dyed 1,1")]
    [InlineData("fade in", "at -2,1 root 0,0 dyed 1,1 left")]
    public void Skipping_brings_an_effect_to_its_end_whether_it_has_begun_or_not(string effect, string end)
    {
        foreach (var ticks in new[] { 0, 3 })
        {
            _chara.StagePosition = new(1, 2, 0);
            _chara.Controller.AddStageEffect(Effects[effect]());
            Frames(ticks, Tick);
            Stage.ClearStageEffectAll();
            Assert.False(Stage.HasStageEffect);
            Frame(Tick);
            Assert.Equal(end, State);
        }
    }

    [Fact]
    public void A_jump_and_a_quake_add_up_and_a_root_that_the_script_has_placed_stays()
    {
        _chara.Controller.AddStageEffect(Effects["jump"]());
        _chara.Controller.AddStageEffect(Effects["quake"]());
        Frames(2, Tick);
        Assert.Equal("at 1,2 root -3,2.56 dyed 1,1", State);
        Stage.ClearStageEffectAll();
        _chara.RootPosition = new(0, 7, 0);
        Stage.ClearStageEffectAll();
        Frame();
        Assert.Equal("at 1,2 root 0,7 dyed 1,1", State);
    }

    [Fact]
    public void A_pause_holds_every_effect()
    {
        _chara.Controller.AddStageEffect(Effects["move"]());
        Frames(5, Tick);
        ScriptStageEffectController.IsPause = true;
        Frames(5, Tick);
        Assert.Equal("at -0.5,1.5 root 0,0 dyed 1,1", State);
        ScriptStageEffectController.IsPause = false;
        Frame(Tick);
        Assert.Equal("at -0.8,1.4 root 0,0 dyed 1,1", State);
    }

    [Fact]
    public void A_direction_that_there_is_not_is_refused_before_anything_moves()
    {
        Assert.Throws<ScriptEngineException>(() => SlideIn("up"));
        Assert.Throws<ScriptEngineException>(() => new ScriptStageEffectImageSlideOut(0, 1, default, "up"));
    }

    string State
    {
        get
        {
            var (at, root, color) = (_chara.StagePosition, _chara.RootPosition, _chara.Color);
            return string.Create(
                    CultureInfo.InvariantCulture,
                    $"at {at.X:0.##},{at.Y:0.##} root {root.X:0.##},{root.Y:0.##} dyed {color.R:0.##},{color.A:0.##} {_chara.Align}"
                )
                .Replace("-0,", "0,")
                .Trim();
        }
    }

    static ScriptStageEffectImageSlideIn SlideIn(string dir) => new(0, 1, EasingType.linear, dir, "left", new(1, 0, 0));

    static ScriptStageEffectImageRootQuake Quake(float duration) =>
        new(0, duration, EasingType.linear, power: new(3, 0, 0), interval: 0.2f, isRandom: false);
}
