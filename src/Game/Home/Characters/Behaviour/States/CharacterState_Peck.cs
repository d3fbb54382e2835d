using static Lumo.CharacterController;
using static Lumo.CharacterMotionController.AnimationName;

namespace Lumo;

/// <summary>Gives way under a poke, and then goes elsewhere.</summary>
public sealed class CharacterState_Peck(CharacterController character) : CharacterState(character)
{
    protected override IEnumerator<Wait> OnStateEnter()
    {
        Character.Interrupting = true;
        Play(IsReExcute ? STAND_LOOP : PECK);
        yield break;
    }

    protected override IEnumerator<Wait> OnStateEnd()
    {
        NextState = Character.CharacterType == CharacterController.Type.EVENT ? State.STAND : State.WALK;
        yield return WaitFor(STAND_LOOP);
    }
}
