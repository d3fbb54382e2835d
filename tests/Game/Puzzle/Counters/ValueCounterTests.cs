using Xunit;

namespace Game.Tests;

public sealed class ValueCounterTests : FrameTest
{
    readonly BasePuzzleValueController _counter;

    public ValueCounterTests() => _counter = new SceneObject("Counter").Add<BasePuzzleValueController>();

    [Theory]
    [InlineData(0, 5_000_000_000, "5,000,000,000")]
    [InlineData(1_000, -997, "3")]
    [InlineData(10, -50, "0")]
    public void The_digits_move_in_every_frame_and_stop_at_the_value(long from, long added, string end)
    {
        BasePuzzleValueController.IsPause = false;
        _counter.Value = from;
        FramesUntil(() => !_counter.HasDisplayDiff);

        _counter.Add(added);
        for (var before = from; _counter.HasDisplayDiff; before = Shown())
        {
            Frame();
            Assert.Equal(Math.Sign(added), Math.Sign(Shown() - before));
        }

        Assert.Equal(end, _counter.Display);
        long Shown() => long.Parse(_counter.Display.Replace(",", ""));
    }

    [Fact]
    public void A_pause_holds_the_digits_and_clearing_keeps_the_best_value()
    {
        BasePuzzleValueController.IsPause = true;
        _counter.Add(1_234);
        Frames(60);
        Assert.True(_counter.HasDisplayDiff);

        _counter.Clear();
        Assert.Equal((0, 1_234, "1,234"), (_counter.Value, _counter.High, _counter.HighDisplay));
    }
}
