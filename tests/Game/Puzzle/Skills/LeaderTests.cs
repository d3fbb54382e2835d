using Xunit;
using static Game.Tests.Skills;
using static Game.Tests.TestPlay;
using static Lumo.CharacterActor;

namespace Game.Tests;

/// <summary>What the leader's face tells of the play.</summary>
public sealed class LeaderTests : IDisposable
{
    readonly TestPlay _play = Start();

    static Feeling Mood => Skill.Character.Root.GetInParents<CharacterActor>()!.Mood;

    public void Dispose() => _play.Dispose();

    [Fact]
    public void The_leader_feels_what_the_player_feels()
    {
        Assert.Equal(Feeling.Watching, After(() => { }));
        Assert.Equal(Feeling.Thrilled, After(() => Board.Fever.OpenFever(isTimeAdd: false)));
        Assert.Equal(Feeling.None, After(() => Skill.Charge(999)));
        _play.Fire();
        Assert.Equal(Feeling.Trembling, After(() => Board.GameTime.Init(3)));
    }

    [Theory]
    [InlineData(0, Feeling.Rejoicing)]
    [InlineData(1_000, Feeling.Sighing)]
    public void After_the_bell_the_leader_rejoices_or_sighs(long weeksBest, Feeling feeling)
    {
        Common.Inst.Data.UserRecordData.CurrentHighScore = weeksBest;
        Board.GameTime.Init(0.5f);
        FramesUntil(static () => Board.IsEnding);
        Assert.Equal(feeling, After(() => { }));
    }

    static Feeling After(Action change)
    {
        change();
        Frames(2);
        return Mood;
    }
}
