using System.Numerics;
using static Lumo.CharacterController;
using static Lumo.CharacterMotionController.AnimationName;

namespace Lumo;

/// <summary>Hangs from the finger, flies, and lands. Thrown out of the room, it comes running back to complain.</summary>
public sealed class CharacterState_Grab(CharacterController character) : MovingState(character)
{
    /// <summary>A character that bounces off another further out than this goes outwards a little faster.</summary>
    const float CHARACTER_BOUNCE_MAX_X = 1.1f;

    const int ComplaintPlace = 13;
    const float RunSpeed = 4;

    /// <summary>The share of the screen's width that it runs in before it complains.</summary>
    const float ComplaintMargin = 0.2f;
    const float AngerSeconds = 1;

    /// <summary>The share of the motion for a poke at which the complaint begins, its last wobble.</summary>
    const float ComplaintFrom = 0.6f;

    /// <summary>The motion in the air begins again when this share of it is played.</summary>
    const float RepeatAt = 0.95f;

    static readonly Vector3 Bounce = new(1, 3, -1);

    readonly CharacterFlickController _flickController = character.Object.Need<CharacterFlickController>();

    protected override bool GivesWay => Character.TrafficJamLevel < JamLimit;

    public override void OnCollisionTriggerEnter(Collider other)
    {
        if (_flickController.IsLanded)
        {
            base.OnCollisionTriggerEnter(other);
            return;
        }
        Character.LockChara = true;
        var side = Position.X > other.Place.Position.X ? 1 : -1;
        var outwards = Position.X * side > CHARACTER_BOUNCE_MAX_X ? CHARACTER_BOUNCE_MAX_X : Bounce.X;
        _flickController.LaunchSetting(Bounce with { X = side * outwards }, bounce: true);
    }

    public override void OnCollisionTriggerStay(Collider other)
    {
        if (_flickController.IsLanded)
            base.OnCollisionTriggerStay(other);
    }

    public override void OnCollisionTriggerExit(Collider other)
    {
        base.OnCollisionTriggerExit(other);
        Character.LockChara = false;
    }

    protected override IEnumerator<Wait> OnStateEnter()
    {
        var motion = Character.CharacterIntimacy > Intimacy.LEVEL1 && IsFront ? MEEK : RESIST;
        try
        {
            while (!_flickController.IsLanded)
            {
                if (!Motion.IsIn(motion) || Motion.Current.NormalizedTime >= RepeatAt)
                    Play(motion);
                yield return Wait.Frame;
            }
        }
        finally
        {
            _flickController.Drop();
        }
    }

    protected override IEnumerator<Wait> OnStateEnd()
    {
        Character.LeavePlace();
        SoundManager.Inst.PlaySE(AppDefine.SE.COMMU_LANDING);
        (Character.Interrupting, NextState) = (true, State.WALK);
        yield return Do(_flickController.IsCharacterOutOfScreen(offset: 0) ? ComeBackAngry() : Motion.Landing());
    }

    protected override void Halt() => Character.Moving = false;

    protected override void GoOn()
    {
        SoundManager.Inst.PlaySE(AppDefine.SE.COMMU_LANDING);
        HeadForComplaint();
    }

    void HeadForComplaint()
    {
        Character.TakePlace(Room.RoomPlaces[ComplaintPlace]);
        HeadForPlace(RunSpeed);
    }

    IEnumerator<Wait> ComeBackAngry()
    {
        HeadForComplaint();
        Play(RUN_LOOP);
        yield return Wait.While(() => InCollision || _flickController.IsCharacterOutOfScreen(ComplaintMargin));
        StopAndFacePlayer();
        yield return FadeThrough(RUN_END);
        ShowEffect(TouchEffectController.EffectType.ANGRY, AngerSeconds);
        Motion.PlayImmediately(PECK, ComplaintFrom);
        yield return WaitFor(STAND_LOOP);
    }
}
