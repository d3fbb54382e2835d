/*
 * Each tap starts a routine that plays the motions in order, waiting for each before the next; if
 * the character or its animator isn't found, it ends without playing anything.
 */
namespace Lumo;

/// <summary>Plays a motion of three parts on the room's first character.</summary>
public sealed class TestChangeChara : Component
{
    static readonly string[] Motions = ["action_08_start", "action_08_loop", "action_08_end"];

    public void OnClick() => Start(Play());

    static IEnumerator<Wait> Play()
    {
        if (Scenes.Find("MyCharacter1")?.GetInChildren<Animator>() is not { } animator)
            yield break;
        foreach (var motion in Motions)
        {
            animator.Play(motion);
            yield return Wait.Frame;
            yield return new WaitForAnimation(animator);
        }
    }
}
