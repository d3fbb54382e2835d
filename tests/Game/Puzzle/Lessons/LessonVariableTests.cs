using System.Numerics;
using Tamrin.Ralto.Tessel;
using Xunit;
using static Game.Tests.TestPlay;

namespace Game.Tests;

/// <summary>What a lesson's script sees and does beyond the other scripts.</summary>
public sealed class LessonVariableTests : IDisposable
{
    readonly Lesson _lesson = Lesson.Start(step: 10);

    /// <summary>The board opens, and the script of the lesson waits from then on.</summary>
    public LessonVariableTests()
    {
        _lesson.FollowUntil(static () => Teacher is { IsOpened: true, InputBlock: false });
        Lay("BBB", "111");
        Teacher.ClearTargetMask();
    }

    static TutorialPuzzleManager Teacher => TutorialPuzzleManager.Inst!;

    static TutorialScript Script => Scenes.Get<TutorialScript>()!;

    public void Dispose() => _lesson.Dispose();

    [Fact]
    public void Bombs_are_counted_by_their_level()
    {
        Scripting.PieceAt(0, 1).Status.BombLV = 3;
        Scripting.PieceAt(1, 1).Status.BombLV = 3;
        Scripting.PieceAt(2, 1).Status.BombLV = 2;
        Assert.Equal((3, 1, 2), (Read("BOMB_COUNT"), Read("BOMB_LV2_COUNT"), Read("BOMB_LV3_COUNT")));
    }

    [Fact]
    public void Only_what_the_lesson_allows_can_be_touched()
    {
        var (bomb, plain) = (Scripting.PieceAt(0, 1), Scripting.PieceAt(0, 0));
        Set("ENABLE_TAP_BOMB", 1);
        Set("ENABLE_TAP_FREE", 0);
        Assert.Equal((true, false), (Teacher.CanTap(bomb), Teacher.CanTap(plain)));
        Set("ENABLE_TAP_BOMB", 0);
        Set("ENABLE_TAP_FREE", 1);
        Assert.Equal((false, true), (Teacher.CanTap(bomb), Teacher.CanTap(plain)));

        Tap(At(0, 1));
        Frames(30);
        Assert.Equal(3, Read("BOMB_COUNT"));
    }

    [Fact]
    public void A_tap_at_the_hand_counts_though_it_rests_nearer_to_the_next_piece()
    {
        Set("ENABLE_TAP_BOMB", 1);
        Set("ENABLE_TAP_FREE", 0);
        ShownObject.Touch(Vector2.Lerp(PointOf(At(0, 1)), PointOf(At(0, 0)), 0.53f));
        FramesUntil(static () => Read("BOMB_COUNT") == 0);
    }

    [Fact]
    public void The_fever_fills_in_threes_and_never_falls_below_nothing()
    {
        Set("ADD_FEVER_POWER", -999);
        Frame();
        Set("ADD_FEVER_POWER", 101);
        Frame();
        Assert.Equal(99 / Board.Settings.FeverPowerStart, Board.Fever.GaugeFillAmount, tolerance: 0.001f);
        Set("ADD_FEVER_POWER", Read("MAX_FEVER_POWER"));
        Assert.Equal(1, Read("IS_FEVER"));
    }

    [Fact]
    public void A_masked_board_lifts_the_pieces_meant_and_they_return_even_if_they_go_off_meanwhile()
    {
        var (large, small) = (Scripting.PieceAt(0, 1), Scripting.PieceAt(2, 1));
        large.SetBombLV(2);
        var orders = Orders(large);
        var others = Orders(small);
        Set("MASK_ON", "LV2BOMB");
        Assert.True(Teacher.Mask.Object.IsShown);
        Assert.Equal(orders.ConvertAll(static order => order + 55), Orders(large));
        Assert.Equal(others, Orders(small));

        Board.DestroyPiece(At(0, 1));
        Set("MASK_OFF", "LV2BOMB");
        Assert.False(Teacher.Mask.Object.IsShown);
        Assert.Equal(orders, Orders(large));
    }

    [Fact]
    public void The_skills_button_comes_back_from_the_mask_to_its_place()
    {
        var button = Board.ActiveSkill.Object;
        var (parent, place) = (button.Parent, button.Place.Position);
        Set("MASK_ON", "SKILL");
        Assert.Same(Teacher.Mask.Object, button.Parent);
        Set("MASK_OFF", "SKILL");
        Assert.Same(parent, button.Parent);
        Assert.Equal(place.X, button.Place.Position.X, tolerance: 0.01f);
        Assert.Equal(place.Y, button.Place.Position.Y, tolerance: 0.01f);
    }

    /// <summary>By the target's middle and size: in the middle, beside it, in a corner, and as wide as the screen.</summary>
    [Theory]
    [InlineData(0, 0, 100, 100)]
    [InlineData(104, -424, 480, 76)]
    [InlineData(-310, 590, 100, 100)]
    [InlineData(0, -318, 720, 176)]
    public void The_dark_covers_exactly_what_lies_around_the_target(float x, float y, float width, float height)
    {
        Teacher.SetTargetMask(status: 1, x, y, width, height);
        Frame();
        var (left, right, bottom, top) = (x - width / 2, x + width / 2, y - height / 2, y + height / 2);
        AssertCovers(Teacher.TargetMask.MaskTop, left, right, top, 640);
        AssertCovers(Teacher.TargetMask.MaskBottom, left, right, -640, bottom);
        AssertCovers(Teacher.TargetMask.MaskLeft, -360, left, -640, 640);
        AssertCovers(Teacher.TargetMask.MaskRight, right, 360, -640, 640);
    }

    [Fact]
    public void A_message_breaks_its_lines_and_an_empty_one_hides_the_balloon()
    {
        Set("MESSAGE", "ひとつ<br>ふたつ");
        Assert.Equal((true, "ひとつ\nふたつ"), (Teacher.MessagePanel.Active, Teacher.Message));
        Assert.Equal(Teacher.TextMessage.PreferredHeight + 30, Teacher.MessagePlate.Place.Size.Y);
        Set("MESSAGE", "");
        Assert.False(Teacher.MessagePanel.Active);
    }

    static void AssertCovers(SceneObject panel, float left, float right, float bottom, float top)
    {
        var (rect, root) = (panel.Place.Rect, Teacher.TargetMask.Object.Place);
        var low = root.FromWorldPoint(panel.Place.ToWorldPoint(new(rect.Corner, 0)));
        var high = root.FromWorldPoint(panel.Place.ToWorldPoint(new(rect.Corner + rect.Size, 0)));
        Assert.Equal((left, right, bottom, top), (Round(low.X), Round(high.X), Round(low.Y), Round(high.Y)));
    }

    static float Round(float number) => MathF.Round(number, 1);

    static List<int> Orders(PieceController piece) =>
        piece.Object.GetAll<Renderer>().ConvertAll(static renderer => renderer.SortingOrder);

    static int Read(string key) => Script.OnGetVariable(key)!.IntValue;

    static void Set(string key, int value) => Assert.True(Script.OnSetVariable(key, new ScriptVariableInt(value)));

    static void Set(string key, string value) =>
        Assert.True(Script.OnSetVariable(key, new ScriptVariableString(value)));
}
