using Tamrin.Ralto.Tessel;
using Xunit;

namespace Game.Tests;

/// <summary>What makes a test of the game give the same result every time.</summary>
public sealed class RepeatabilityTests
{
    [Fact]
    public void The_way_home_takes_the_same_frames_and_draws_the_same_luck_however_slow_the_line()
    {
        Assert.Equal(PlayHome(isSlow: false), PlayHome(isSlow: true));

        static (int Frames, DateTime ServerTime, int Rules, int Decoration) PlayHome(bool isSlow)
        {
            using var game = TestGame.Start(fresh: true);
            if (isSlow)
                Download.Line = new SlowLine();
            game.SignInAsGuest();
            game.GoHome();
            return (Time.FrameCount, Common.Inst.Data.ServerTime, Luck.Rules.Next(), Luck.Decoration.Next());
        }
    }

    [Fact]
    public void A_test_starts_with_the_player_and_the_date_that_it_names()
    {
        var date = new DateTime(2027, 1, 1, 23, 0, 0);
        using var game = TestGame.Start(player: "veteran", date);
        game.GoHome();
        Assert.Equal(100, Common.Inst.Data.User.LV);
        Assert.InRange(Common.Inst.Data.ServerTime, date.AddSeconds(1), Time.Date);
        Assert.Equal(date.AddSeconds(Time.RealNow), Time.Date, TimeSpan.FromSeconds(0.01));
    }

    [Fact]
    public void Nothing_static_outlives_a_test()
    {
        SharedSettings.Current = new SharedSettings { Developer = true };
        new ScriptVariableManager().AssignWithCompute("$$shared = 4");
        FreshStart.ResetStatics();
        Assert.False(SharedSettings.Current.Developer);
        Assert.Empty(new ScriptVariableManager().Dump());
    }

    /// <summary>Takes real time, as a busy machine does.</summary>
    sealed class SlowLine() : DelegatingHandler(Download.Line)
    {
        protected override async Task<HttpResponseMessage> SendAsync(
            HttpRequestMessage request,
            CancellationToken cancel
        )
        {
            await Task.Delay(5, cancel);
            return await base.SendAsync(request, cancel);
        }
    }
}
