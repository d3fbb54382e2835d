using static Lumo.CharacterMotionController.AnimationName;
using static Lumo.MultiPlayManager;

namespace Lumo;

/// <summary>
/// The two leaders, who leap over the board while the sides wait for each other. Before the start they try their strength,
/// and after the end they show who has won.
/// </summary>
public sealed class BattleLeaders : Component
{
    const string BumpSound = "se_battle_bump";

    Animator _animator = null!;

    public BattleLeader Mine { get; set; } = null!;
    public BattleLeader Opponent { get; set; } = null!;
    public Label NameMine { get; set; } = null!;
    public Label NameOpponent { get; set; } = null!;

    /// <summary>Brings both to the scene, unseen.</summary>
    public IEnumerator<Wait> Load(MultiPlayUserProfile? mine, MultiPlayUserProfile? opponent)
    {
        (NameMine.Text, NameOpponent.Text) = (NameOf(mine), NameOf(opponent));
        var left = Mine.Stand.Show(mine?.MainCharacterID ?? 0, isShowLoadingIcon: false);
        var right = Opponent.Stand.Show(opponent?.MainCharacterID ?? 0, isShowLoadingIcon: false);
        yield return SoundManager.Inst.PreloadForScene(BumpSound);
        yield return left;
        yield return right;
    }

    /// <summary>They come with their names, and bump into each other until there is something better to do.</summary>
    public void Meet() => Play("Meet", STAND_LOOP);

    public void Greet() => Play("Greet", JOY_LOOP);

    /// <summary>They make room for the play.</summary>
    public void Part() => Play("Part", RUN_LOOP);

    /// <summary>They come back once the play is over.</summary>
    public void Return() => Play("Return", STAND_LOOP);

    /// <summary>Called by the clip in which they bump.</summary>
    public void Bump()
    {
        SoundManager.Inst.PlaySE(BumpSound);
        Act(PECK);
    }

    protected override void OnCreate() => _animator = Object.Need<Animator>();

    /// <summary>A stranger has no name.</summary>
    static string NameOf(MultiPlayUserProfile? who) => who is { Name: not "" } ? who.Name : BattleUserInfo.Nameless;

    void Play(string state, string motion)
    {
        Object.Show();
        _animator.Play(state);
        Act(motion);
    }

    void Act(string motion)
    {
        Mine.Act(motion);
        Opponent.Act(motion);
    }
}
