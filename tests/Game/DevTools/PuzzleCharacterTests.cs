/*
 * Feeds PuzzleCharacterManager a line of events and checks the state and the place it ends with.
 * Take turns each word into one call, so the rows of the theory read as short scripts. The manager
 * moves the object it was given, which starts at Rest.
 */
using System.Numerics;
using Xunit;
using static Lumo.PuzzleCharacterManager;

namespace Game.Tests;

public sealed class PuzzleCharacterTests : FrameTest
{
    static readonly Vector3 Rest = new(1, 1, 2);

    readonly SceneObject _character = new("Character");
    readonly PuzzleCharacterManager _manager;

    public PuzzleCharacterTests()
    {
        _character.Place.Position = Rest;
        _manager = new(_character);
    }

    /// <summary>
    /// Events are "grow", "full" and "use"; a number lets so many seconds pass in one update. The height is 1 at rest.
    /// </summary>
    [Theory]
    [InlineData("full 0.1 use 0.1 0.1", CharacterStateID.Wait, 1)]
    [InlineData("use", CharacterStateID.Wait, 1)]
    [InlineData("full use", CharacterStateID.SkillGaugeMax, 1)]
    [InlineData("grow 0.15", CharacterStateID.Jump, 0.2f)]
    [InlineData("grow 0.15 grow 0.1 0.1", CharacterStateID.Wait, 1)]
    [InlineData("grow 0.4", CharacterStateID.Wait, 1)]
    [InlineData("grow 0.15 full", CharacterStateID.SkillGaugeMax, 1)]
    [InlineData("grow 0.15 full 0.1 0.25", CharacterStateID.WaitSkill, 0.3f)]
    [InlineData("full 0.1 0.25 0.25", CharacterStateID.WaitSkill, 0)]
    [InlineData("grow 0.15 full 0.1 0.25 grow full use", CharacterStateID.UseSkill, 1)]
    public void Each_event_counts_in_its_own_states_and_every_hop_ends_where_it_began(
        string events,
        CharacterStateID state,
        float height
    )
    {
        // The words are taken strictly in order, and an update between them matters. "full use"
        // stays in SkillGaugeMax, as the use comes too early to count; in "full 0.1 use 0.1 0.1"
        // it counts, and the character is back in Wait. A "full" in the middle of a jump puts it
        // back at height 1 at once.
        foreach (var step in events.Split(' '))
            Take(step);
        Assert.Equal(state, _manager.StateID);
        // The whole vector is compared, so a hop that drifts sideways or in depth fails as well.
        Assert.Equal(0, Vector3.Distance(Rest with { Y = height }, _character.Place.Position), 0.0001f);
    }

    void Take(string step)
    {
        if (step == "grow")
            _manager.OnAddSkillGauge();
        else if (step == "full")
            _manager.OnSkillGaugeMax();
        else if (step == "use")
            _manager.OnUseSkill();
        else
            _manager.Update(float.Parse(step));
    }
}
