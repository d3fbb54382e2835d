using static Lumo.CharacterController;
using static Lumo.CharacterMotionController.AnimationName;

namespace Lumo;

/// <summary>Walking and running: the character takes a free place on the floor, and the state lasts as long as the way.</summary>
/// <param name="speed">Units a second, straight into the room.</param>
public abstract class TravelState(CharacterController character, LoopMotion gait, float speed) : MovingState(character)
{
    /// <summary>A character that turns to the player still looks aside by up to so many degrees.</summary>
    const int MaxYawAside = 45;

    /// <summary>How likely, in per cent, one that arrives with its back to the player turns round.</summary>
    static readonly Dictionary<Intimacy, int> TurnChances = new()
    {
        [Intimacy.LEVEL1] = 20,
        [Intimacy.LEVEL2] = 50,
        [Intimacy.LEVEL3] = 80,
    };

    protected override string[] StateMotionList { get; } = [STAND_LOOP, gait.Start, gait.Loop, gait.End];

    protected override bool GivesWay => !Character.Interrupting;

    protected virtual bool StartsAtFullSpeed => false;

    public override void OnCollisionTriggerStay(Collider other)
    {
        base.OnCollisionTriggerStay(other);
        if (!InCollision || Character.TrafficJamLevel < JamLimit)
            return;
        TakeNextPlace();
        Character.TrafficJamLevel = 0;
    }

    protected override IEnumerator<Wait> OnStateEnter()
    {
        if (!IsReExcute || Character.StandingPlace is null)
            TakeNextPlace();
        if (IsReExcute || StartsAtFullSpeed)
            Play(gait.Loop);
        else if (LastState != Character.CurrentState)
            yield return CrossFade(gait.Start);
        HeadForPlace(speed);
        StateDuration = WayLeft.Length() / Character.Speed;
    }

    protected override IEnumerator<Wait> OnStateEnd()
    {
        if (NextState != Character.CurrentState)
        {
            (Character.Moving, Character.Speed) = (false, 0);
            yield return FadeThrough(gait.End);
            AngleChangeOnMoveEnd();
            yield return LieDownIfSleepFollows();
        }
        Character.TrafficJamLevel = 0;
    }

    void TakeNextPlace() => Character.TakePlace(Room.NextPositionSelector(Character.StandingPlace));

    void AngleChangeOnMoveEnd()
    {
        if (IsFront || Luck.Rules.Next(100) >= TurnChances.GetValueOrDefault(Character.CharacterIntimacy))
            return;
        Character.Rotation = Character.Yaw < 0 ? Luck.Rules.Next(-MaxYawAside, 0) : Luck.Rules.Next(MaxYawAside);
    }
}
