using static Lumo.CharacterController;
using static Lumo.CharacterMotionController.AnimationName;

namespace Lumo;

/// <summary>Jumps for the sweets that the player holds, and eats them if it gets them. If not, a hungry one sulks.</summary>
public sealed class CharacterState_Candy(CharacterController character) : CharacterState(character)
{
    /// <summary>Seconds.</summary>
    const float BegBlend = 0.3f;
    const float GiveUpBlend = 0.4f;

    /// <summary>What it got; 0 for nothing.</summary>
    public int SweetsID { get; private set; }
    public bool Recieved => SweetsID != 0;

    public void Receive(int sweetsID) => SweetsID = sweetsID;

    protected override IEnumerator<Wait> OnStateEnter()
    {
        (Character.Interrupting, NextState) = (true, State.STAND);
        // Restarted, it would beg for sweets that nobody holds.
        IsRepeatable = false;
        Character.Rotation = 0;
        yield return CrossFade(JOY_LOOP, BegBlend);
        OpenMouth(isOpen: true);
        try
        {
            yield return Wait.Until(() => Recieved || Room.SweetsReleased);
        }
        finally
        {
            OpenMouth(isOpen: false);
        }
    }

    protected override IEnumerator<Wait> OnStateExcute()
    {
        yield return Do(Recieved ? Eat() : GiveUp());
    }

    /// <summary>While the character begs, sweets may be dropped anywhere in its box, which is larger than its body.</summary>
    void OpenMouth(bool isOpen)
    {
        Character.isAbleToEatSweets = isOpen;
        Character.Get<BoxCollider>()?.Enabled = isOpen;
    }

    IEnumerator<Wait> Eat()
    {
        SoundManager.Inst.PlaySE(AppDefine.SE.COMMU_GIVE_SWEET);
        Character.GiveCandy(SweetsID);
        try
        {
            yield return PlayThrough(SWEET);
        }
        finally
        {
            Character.RemoveProp(SweetsName);
        }
    }

    IEnumerator<Wait> GiveUp()
    {
        yield return FadeThrough(STAND_LOOP, GiveUpBlend);
        if (Character.CharacterStatus.IsHungry)
            NextState = State.ANGRY;
    }
}
