using Server.Features;
using Xunit;
using static Game.Tests.TestPlay;

namespace Game.Tests;

/// <summary>The boss event on the real board, for tuning. It runs only when asked for, with "-explicit only".</summary>
public sealed class BossSurvey(ITestOutputHelper output)
{
    const int MaxPlays = 70;

    /// <summary>Without any stones from friends.</summary>
    [Fact(Explicit = true)]
    public void From_joining_to_the_last_prize()
    {
        using var week = new EventWeek(EventKind.Boss);
        week.OpenPage();
        week.Game.WaitFor("ButtonStart").Tap();
        week.Game.WaitFor("ButtonStop");
        week.ClosePage();
        var plays = 0;
        while (!week.Standing.IsCompleted && ++plays < MaxPlays)
        {
            if (week.Standing.HasKeysForGate())
            {
                Fight(week, Strength.Usual, seed: plays);
                week.WatchOutcome();
                week.ReturnToRoom();
            }
            else
                week.Play();
            output.WriteLine($"{plays}: keys {string.Join(' ', week.Standing.Keys)}");
        }
        Assert.Equal(5, week.Prizes.Length);
    }

    /// <summary>What a whole fight deals to a boss that can't be beaten in it.</summary>
    [Theory(Explicit = true)]
    [InlineData(1)]
    [InlineData(5)]
    public void By_strength(int stage)
    {
        Strength[] players = [Strength.Beginner, Strength.Usual, Strength.Usual, Strength.Regular];
        foreach (var (seed, strength) in players.Index())
        {
            using var week = BossPlays.AtStage(stage, hp: 9999);
            Fight(week, strength, seed);
        }
    }

    void Fight(EventWeek week, Strength strength, int seed)
    {
        var (stage, maxShields) = (week.Standing.Level, 0);
        week.OpenPage();
        // What friends have sent is told first.
        TestGame.Pass(1);
        if (Scenes.Get<EventBossReceivedItemDialog>() is not null)
            week.Game.CloseDialog<EventBossReceivedItemDialog>();
        week.PassGate();
        var status = Board.Event.Boss!.Status;
        status.HP = week.Standing.BossHp;
        FrameEnded += CountShields;
        var seconds = LetPlay(new Thrifty(new ChainBuilder(strength, seed)), touches: []);
        FrameEnded -= CountShields;
        output.WriteLine(
            $"stage {stage}, {strength.TapsPerSecond} taps: {status.Damage} damage in {seconds:F0} s, up to {maxShields} shields"
        );

        void CountShields() => maxShields = Math.Max(maxShields, Board.CountShieldPiece());
    }
}
