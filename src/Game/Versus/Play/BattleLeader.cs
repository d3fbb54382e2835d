using static Lumo.CharacterMotionController.AnimationName;

namespace Lumo;

/// <summary>One of the two leaders over the board of a battle.</summary>
public sealed class BattleLeader : Component
{
    const float BlendTime = 0.15f;

    public CharacterStand Stand { get; set; } = null!;
    public CharacterActor Actor { get; set; } = null!;

    /// <summary>The stars around a head that has hit the ground.</summary>
    public SceneObject Dizzy { get; set; } = null!;
    public SceneObject Confetti { get; set; } = null!;

    /// <summary>None if the model couldn't be loaded.</summary>
    Animator? Motions => Stand.Character?.Object.OrNone()?.GetInChildren<Animator>();

    public void Act(string motion) => Motions?.CrossFade(motion, BlendTime);

    public void Triumph()
    {
        Confetti.Show();
        Actor.Mood = CharacterActor.Feeling.Rejoicing;
        Act(STAND_LOOP);
    }

    /// <summary>Sees stars, and then sits there sighing.</summary>
    public IEnumerator<Wait> FallOver()
    {
        Actor.Mood = CharacterActor.Feeling.None;
        Dizzy.Show();
        Act(FALL_DOWN_START);
        yield return Wait.Seconds(2 * BlendTime);
        if (Motions is { } motions)
            yield return new WaitForAnimation(motions, STAND_LOOP);
        Dizzy.Hide();
        Actor.Mood = CharacterActor.Feeling.Sighing;
        Act(SIT_LOOP);
    }
}
