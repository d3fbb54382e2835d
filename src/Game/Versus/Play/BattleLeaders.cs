using static Lumo.CharacterMotionController.AnimationName;
using static Lumo.MultiPlayManager;

namespace Lumo;

/// <summary>
/// The two leaders, who leap onto the message over the board while the sides wait for each other. Before the start they try
/// their strength, and after the end they show who has won.
/// </summary>
public sealed class BattleLeaders : Component
{
    const string BumpSound = "se_battle_bump";
    const float BlendTime = 0.15f;

    Animator _animator = null!;

    public CharacterStand Mine { get; set; } = null!;
    public CharacterStand Opponent { get; set; } = null!;
    public Label NameMine { get; set; } = null!;
    public Label NameOpponent { get; set; } = null!;

    /// <summary>Brings both to the scene, unseen.</summary>
    public IEnumerator<Wait> Load(MultiPlayUserProfile? mine, MultiPlayUserProfile? opponent)
    {
        (NameMine.Text, NameOpponent.Text) = (NameOf(mine), NameOf(opponent));
        yield return SoundManager.Inst.PreloadForScene(BumpSound);
        yield return Mine.Show(mine?.MainCharacterID ?? 0, isShowLoadingIcon: false);
        yield return Opponent.Show(opponent?.MainCharacterID ?? 0, isShowLoadingIcon: false);
    }

    /// <summary>They come with their names, and bump into each other until they have something better to do.</summary>
    public void Meet() => Play("Meet");

    public void Greet()
    {
        Play("Greet");
        Act(Mine, JOY_LOOP);
        Act(Opponent, JOY_LOOP);
    }

    /// <summary>They make room for the play.</summary>
    public void Part() => Play("Part");

    /// <summary>They come back once the play is over.</summary>
    public void Return()
    {
        Play("Return");
        Act(Mine, STAND_LOOP);
        Act(Opponent, STAND_LOOP);
    }

    public static void Triumph(CharacterStand who)
    {
        who.Object.Parent!.Need("Cheer").Show();
        Act(who, JOY_LOOP);
    }

    /// <summary>A beaten leader sees stars, and then sits there.</summary>
    public static IEnumerator<Wait> FallOver(CharacterStand who)
    {
        var dizzy = who.Object.Parent!.Need("Dizzy");
        dizzy.Show();
        Act(who, FALL_DOWN_START);
        yield return Wait.Seconds(2 * BlendTime);
        if (MotionsOf(who) is { } motions)
            yield return new WaitForAnimation(motions, STAND_LOOP);
        dizzy.Hide();
        Act(who, SIT_LOOP);
    }

    /// <summary>Called by the clip in which they bump.</summary>
    public void Bump()
    {
        SoundManager.Inst.PlaySE(BumpSound);
        Act(Mine, PECK);
        Act(Opponent, PECK);
    }

    protected override void OnCreate() => _animator = Object.Need<Animator>();

    /// <summary>A stranger has no name.</summary>
    static string NameOf(MultiPlayUserProfile? who) => who is { Name: not "" } ? who.Name : BattleUserInfo.Nameless;

    static void Act(CharacterStand who, string motion) => MotionsOf(who)?.CrossFade(motion, BlendTime);

    static Animator? MotionsOf(CharacterStand who) => who.Character?.Object.OrNone()?.GetInChildren<Animator>();

    void Play(string state)
    {
        Object.Show();
        _animator.Play(state);
    }
}
