using Xunit;
using static Game.Tests.TestPlay;

namespace Game.Tests;

public sealed class GuideTests : IDisposable
{
    readonly TestPlay _play = Start();

    public GuideTests() => TestGame.Pass(seconds: 1.5f);

    /// <summary>The kinds of the pieces that shine.</summary>
    static string Lit =>
        string.Concat(
            Places
                .Select(Board.FindPiece)
                .Where(p => p is { RendererGuide.Enabled: true })
                .Select(p => p!.Profile.Number)
        );

    public void Dispose() => _play.Dispose();

    [Fact]
    public void After_two_idle_seconds_the_groups_shine_in_turn_until_the_player_moves()
    {
        Lay("3", "1113444", "5656545");
        Board.Guide.Reset();
        TestGame.Pass(seconds: 1.9f);
        Assert.Equal("", Lit);

        TestGame.Pass(seconds: 0.3f);
        foreach (var group in (string[])["4444", "111", "4444"])
        {
            Assert.Equal(group, Lit);
            TestGame.Pass(seconds: 0.42f);
        }

        Tap(At(1, 1));
        Settle();
        Assert.Equal("", Lit);
    }

    [Fact]
    public void Without_a_group_the_refresh_button_pulses()
    {
        var button = Board.Guide.ButtonRefresh.Object.Need<Image>();
        Lay("1345613");
        Board.Guide.Reset();
        TestGame.Pass(seconds: 2.1f);
        Assert.NotEqual(Color.White, button.Color);

        Board.Guide.Reset();
        Assert.Equal(Color.White, button.Color);
    }
}
