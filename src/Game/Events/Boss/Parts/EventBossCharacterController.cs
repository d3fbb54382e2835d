using System.Numerics;
using static Lumo.CharacterMotionController.AnimationName;

namespace Lumo;

/// <summary>The beaten boss in the gate. It falls over, and then walks off into the pantry; the very last stays down.</summary>
public sealed class EventBossCharacterController : Component
{
    // Seconds.
    const float StartleTime = 0.5f;
    const float BlendTime = 0.1f;
    const float LyingTime = 1.5f;
    const float TurnTime = 0.2f;
    const float WayTime = 3.3f;

    /// <summary>How far up the page it walks, in points, and the share of its size that it has there.</summary>
    const float WayUp = 72;
    const float FarSize = 0.82f;

    public CharacterStand Stand { get; set; } = null!;

    /// <summary>Shows the boss and its exit. If there is no model, that is over at once.</summary>
    public IEnumerator<Wait> Performance(EventDataBoss data)
    {
        if (data.BossStatus.CharacterID == 0)
            yield break;
        Object.Show();
        yield return Stand.Show(data.BossStatus.CharacterID);
        if (Stand.Character?.Object?.GetInChildren<Animator>() is { } motions)
        {
            yield return Start(FallOver(motions));
            var isDefeated = data.Mode == EventDataBoss.EventMode.AfterExtraBossSuccess;
            yield return isDefeated ? Wait.Seconds(LyingTime) : Start(Escape(motions));
        }
        Object.Hide();
    }

    IEnumerator<Wait> FallOver(Animator motions)
    {
        motions.Play(PECK);
        ShowEyes(CharacterController.EyeType.SURPRISE);
        yield return Wait.Seconds(StartleTime);
        motions.CrossFade(FALL_DOWN_START, BlendTime);
        ShowEyes(CharacterController.EyeType.PAIN);
        Object.Need("Dizzy").Show();
        SoundManager.Inst.PlaySE("se_boss_down");
        yield return Wait.Seconds(BlendTime);
    }

    IEnumerator<Wait> Escape(Animator motions)
    {
        yield return new WaitForAnimation(motions, STAND_LOOP);
        Object.Need("Dizzy").Hide();
        motions.CrossFade(ANGRY, BlendTime);
        ShowEyes(CharacterController.EyeType.ANGRY);
        yield return Wait.Seconds(2 * BlendTime);
        yield return new WaitForAnimation(motions, STAND_LOOP);
        motions.Play(RUN_LOOP);
        SoundManager.Inst.PlaySE("se_boss_flee");
        for (var time = 0f; time < WayTime; time += Time.Delta)
        {
            var way = time / WayTime;
            Stand.Place.LocalAngles = new Vector3(0, 180 * Math.Min(1, time / TurnTime), 0);
            Stand.Place.LocalPosition = Stand.Place.LocalPosition with { Y = WayUp * way };
            Stand.Place.LocalScale = new Vector3(float.Lerp(1, FarSize, way));
            yield return Wait.Frame;
        }
    }

    void ShowEyes(CharacterController.EyeType eyes) =>
        Stand.Character?.Object?.Get<CharacterController>()?.ChangeEyesMode(eyes);
}
