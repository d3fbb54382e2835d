using System.Numerics;
using Xunit;

namespace Game.Tests;

public sealed class CarouselTests : IDisposable
{
    readonly TestGame _game = TestGame.Start(player: "regular");
    readonly GachaFeatureController _carousel;

    public CarouselTests()
    {
        _game.GoHome();
        _game.EnterGacha();
        _carousel = GachaManager.Inst!.FeatureController;
    }

    /// <summary>Who is seen on the left, in the middle and on the right; 0 is nobody.</summary>
    (int, int, int) OnStage =>
        (Holder(_carousel.Left.Object), Holder(_carousel.Center), Holder(_carousel.Right.Object));

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Arrows_and_flicks_step_through_the_list_one_at_a_time_and_stop_at_its_ends()
    {
        Flick(from: 200, to: 520);
        AssertStage((0, 1029, 1025), "ほしのこ");
        ShownObject.Touch(_game.WaitFor("ButtonChangeRight").Tap());
        AssertStage((1029, 1025, 1004), "らむね");
        Flick(from: 520, to: 200);
        AssertStage((1025, 1004, 1003), "そふり");
        _game.WaitFor("ButtonChangeLeft").Tap();
        AssertStage((1029, 1025, 1004), "らむね");
    }

    [Theory]
    [InlineData(1)]
    [InlineData(30)]
    [InlineData(100)]
    public void The_box_that_was_chosen_last_is_shown_however_quickly_it_follows_another(int frames)
    {
        _game.WaitFor("ButtonSwitchR").Tap();
        Frames(frames);
        GachaManager.Inst!.OnSwitchRightButton();
        AssertStage((0, 1015, 1016), "ひなた");
        Assert.Equal("ピックアップガチャ", _game.TextOf("ImageBoard/Title"));
        Assert.Equal("in", GachaManager.Inst.AnimatorBoard.CurrentState().Tag);
    }

    [Fact]
    public void Hidden_in_the_middle_of_a_load_it_comes_back_with_whoever_was_wanted()
    {
        using (new HeldReplies())
        {
            _game.WaitFor("ButtonSwitchR").Tap();
            TestGame.Pass(2);
            _carousel.Object.Hide();
        }
        _carousel.Object.Show();
        AssertStage((0, 1006, 1008), "とまきち");
        Assert.Equal(2, _carousel.Object.GetAll<CharacterController>().Count);
    }

    [Fact]
    public void An_empty_list_leaves_the_stage_empty()
    {
        _carousel.ChangeFeatureInfo(new FeatureInfo());
        AssertStage((0, 0, 0), "");
    }

    static int Holder(SceneObject place) =>
        place.GetAll<CharacterController>().SingleOrDefault(static one => one.Object.IsShown)?.CharacterID ?? 0;

    static void Flick(float from, float to)
    {
        Input.Press(new Vector2(from, 700));
        Frames(3);
        Input.Move(new Vector2(to, 700));
        Frames(3);
        Input.Release(new Vector2(to, 700));
    }

    void AssertStage((int, int, int) cast, string name)
    {
        TestGame.Pass(8);
        Assert.Equal((cast, name), (OnStage, _carousel.TextName.Text));
        Assert.Equal(0, _carousel.FeatureCharaObject?.Place.LocalPosition.X ?? 0);
    }
}
