using static Lumo.CharacterController;
using static Lumo.CharacterMotionController.AnimationName;

namespace Lumo;

/// <summary>Turns to the player, bows and waves.</summary>
public sealed class CharacterState_Greeting(CharacterController character) : CharacterState(character)
{
    /// <summary>Seconds.</summary>
    const float PauseBlend = 0.6f;
    const float BowBlend = 0.3f;

    protected override IEnumerator<Wait> OnStateEnter()
    {
        Character.ChangeEyesMode(EyeType.LAUGH);
        if (!IsReExcute)
            yield return FadeThrough(STAND_LOOP, PauseBlend);
        Character.Rotation = 0;
    }

    protected override IEnumerator<Wait> OnStateExcute()
    {
        yield return FadeThrough(GREETING, BowBlend);
    }

    protected override IEnumerator<Wait> OnStateEnd()
    {
        NextState = NextStateSelector();
        yield return LieDownIfSleepFollows();
    }
}
