using static Lumo.CharacterController;
using static Lumo.CharacterMotionController.AnimationName;

namespace Lumo;

/// <summary>Enjoys a stroke, the more the fonder it is of the player. Stroked from behind, it runs off.</summary>
public sealed class CharacterState_Stroke(CharacterController character) : CharacterState(character)
{
    /// <summary>Seconds.</summary>
    const float LoveLength = 1.4f;
    const float DelightLength = 1;
    const float SlowBlend = 0.3f;

    bool _isCharacterFacingFront;

    protected override IEnumerator<Wait> OnStateEnter()
    {
        (Character.Interrupting, IsRepeatable) = (true, false);
        _isCharacterFacingFront = IsFront;
        NextState = _isCharacterFacingFront ? State.STAND : State.RUN;
        Character.OnStroked();
        yield break;
    }

    protected override IEnumerator<Wait> OnStateExcute()
    {
        if (!_isCharacterFacingFront)
            yield break;
        ShowEffect(TouchEffectController.EffectType.LOVE, LoveLength);
        yield return Character.CharacterIntimacy switch
        {
            Intimacy.LEVEL3 when Luck.Rules.Next(2) == 1 => FadeThrough(SPECIAL, SlowBlend),
            Intimacy.LEVEL3 => Do(Delight(JOY_START, JOY_END)),
            Intimacy.LEVEL2 => Do(Delight(DANCE_START, DANCE_END)),
            _ => FadeThrough(NO_EMOTION, SlowBlend),
        };
    }

    IEnumerator<Wait> Delight(string start, string end)
    {
        yield return CrossFade(start);
        yield return Wait.Seconds(DelightLength);
        yield return FadeThrough(end);
    }
}
