using System.Numerics;
using static Lumo.CharacterActor;

namespace Lumo;

/// <summary>
/// The leader's eye on the play: it looks where something happens, and feels with the player, so that its face alone
/// tells how things stand. While it is disabled, the leader has something else to do.
/// </summary>
public sealed class PuzzleSpectator : Component
{
    /// <summary>From so many bombs on, a chain is worth a jump.</summary>
    const int LongChain = 5;

    /// <summary>The seconds on the clock in which the leader trembles, as in a pinch.</summary>
    const float LastSeconds = 5;

    CharacterActor _actor = null!;

    static PuzzleManager Play => PuzzleManager.Inst!;

    /// <summary>A chain has grown to so many bombs.</summary>
    public void SeeChain(int length, Vector3 place) => See(length, place, Feeling.Hopping);

    /// <summary>A chain of so many bombs has gone off.</summary>
    public void SeeBlast(int bombs, Vector3 place) => See(bombs, place, Feeling.Cheering);

    protected override void OnCreate() => _actor = Object.Need<CharacterActor>();

    protected override void OnUpdate() => _actor.Mood = ChooseMood();

    protected override void OnDisable() => _actor.Mood = Feeling.None;

    static Feeling ChooseMood()
    {
        // The last bonus comforts everybody.
        if (Play.IsEnding)
            return HasDoneWell() ? Feeling.Rejoicing
                : Play.ActiveSkill.IsGameEnd ? Feeling.Watching
                : Feeling.Sighing;
        if (!Play.IsOpened)
            return Feeling.Watching;
        if (Play.GameTime.Value < LastSeconds || Play.MultiPlay.IsPinch)
            return Feeling.Trembling;
        if (Play.Fever.IsFever || Play.ActiveSkill.IsOpened)
            return Feeling.Thrilled;
        return Play.Guide.Mode == PuzzleGuideController.GUIDE_MODE.SLEEP ? Feeling.Watching : Feeling.Wondering;
    }

    /// <summary>Where the score counts, half of the week's best is a good play.</summary>
    static bool HasDoneWell() =>
        Play.IsBoss ? Play.Event.Boss is { Status.HP: 0 }
        : Play.IsMultiPlay ? !Play.MultiPlay.GameData.Mine.IsGiveUp
        : Play.Score.Value * 2 >= Common.Inst.Data.UserRecordData.CurrentHighScore;

    void See(int bombs, Vector3 place, Feeling feeling)
    {
        if (!Enabled)
            return;
        _actor.LookAt(place);
        if (bombs >= LongChain && Play.IsOpened)
            _actor.Show(feeling);
    }
}
