using Xunit;

namespace Game.Tests;

public sealed class WholePlayTests
{
    [Fact]
    public void The_same_setup_and_touches_give_the_same_play_with_and_without_soft_bodies()
    {
        var setup = new PlaySetup { Seed = 7 };
        PlayResult first;
        Replay replay;
        using (var play = TestPlay.Start(setup))
        {
            first = play.Finish(new ChainBuilder(Strength.Regular, seed: 7));
            replay = new Replay(play.Touches);
        }
        Assert.True(first is { Fevers: > 0, Skills: > 0, Score: > 0 });
        Assert.Equal(first, TestPlay.Run(setup, replay));
    }

    /// <summary>A few of the survey's plays; one that fails there joins them by its number.</summary>
    [Theory]
    [InlineData(9)]
    [InlineData(43)]
    [InlineData(118)]
    [InlineData(255)]
    public void A_play_ends_and_is_paid_what_it_shows(int number) => PlaySurvey.PlayNumber(number);
}
