using static Lumo.CharacterController;
using static Lumo.CharacterMotionController.AnimationName;

namespace Lumo;

/// <summary>Gives way under a poke, and then goes elsewhere.</summary>
public sealed class CharacterState_Peck(CharacterController character) : CharacterState(character)
{
    protected override IEnumerator<Wait> OnStateEnter()
    {
        (Character.Interrupting, IsRepeatable) = (true, false);
        NextState = Character.CharacterType == CharacterController.Type.EVENT ? State.STAND : State.WALK;
        yield return PlayThrough(PECK);
    }
}
