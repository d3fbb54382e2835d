using System.Numerics;

namespace Lumo;

/// <summary>A state in which the character goes to a place, and steps round those that it bumps into.</summary>
public abstract class MovingState(CharacterController character) : CharacterState(character)
{
    /// <summary>After so many physics steps of stepping aside, the way counts as blocked.</summary>
    protected const int JamLimit = 70;

    /// <summary>The floor is seen from low down, so a move to the side looks this much faster than one into the room.</summary>
    const float SidewaysSlowness = 3;

    /// <summary>Units a physics step.</summary>
    const float SideStepSpeed = 0.03f;

    Collider? _obstacle;
    Vector3 _tempGoal;

    /// <summary>Whether the character would step aside now. If not, it goes straight through.</summary>
    protected abstract bool GivesWay { get; }

    protected Vector3 Position => Character.Place.Position;

    /// <summary>From the character to its place.</summary>
    protected Vector3 WayLeft => (Character.StandingPlace?.DetailPosition ?? Position) - Position;

    /// <summary>The speed along a way that looks as fast as <paramref name="defaultSpeed"/> straight into the room.</summary>
    public static float SpeedCalculator(Vector3 way, float defaultSpeed)
    {
        var speed = defaultSpeed * float.Hypot(way.X / SidewaysSlowness, way.Z) / float.Hypot(way.X, way.Z);
        return speed > 0 ? speed : 1;
    }

    /// <summary>A point beside the middle between two characters. The two get points on opposite sides.</summary>
    public static Vector3 CollisionMoveHandler(Vector3 selfPosition, Vector3 rivalPosition)
    {
        var across = new Vector3(selfPosition.Z - rivalPosition.Z, 0, rivalPosition.X - selfPosition.X);
        var aside = across == Vector3.Zero ? Vector3.UnitX : Vector3.Normalize(across);
        return ((selfPosition + rivalPosition) / 2 + aside) with { Y = 0 };
    }

    public override void OnCollisionTriggerEnter(Collider other)
    {
        if (!Character.Moving || IsStateDead || !GivesWay)
            return;
        Halt();
        (InCollision, _obstacle) = (true, other);
        AimBeside(other);
    }

    public override void OnCollisionTriggerStay(Collider other)
    {
        if (InCollision && other == _obstacle)
            StepAside(other);
        // The two have touched since before this one set out, and the other stands where it wants to go.
        else if (Vector3.Dot(WayLeft, other.Place.Position - Position) > 0)
            OnCollisionTriggerEnter(other);
    }

    public override void OnCollisionTriggerExit(Collider other)
    {
        if (!InCollision || other != _obstacle)
            return;
        (InCollision, Character.RotationStatus) = (false, CharacterController.RotateMode.NONE);
        GoOn();
    }

    protected void HeadForPlace(float defaultSpeed)
    {
        Character.Speed = SpeedCalculator(WayLeft, defaultSpeed);
        Character.Rotation = CharacterController.YawAlong(WayLeft);
        Character.Moving = true;
    }

    protected Wait UntilWithin(float distance) => Wait.Until(() => !InCollision && WayLeft.Length() <= distance);

    protected void StopAndFacePlayer() =>
        (Character.Moving, Character.Rotation, Character.TrafficJamLevel) = (false, 0, 0);

    /// <summary>Breaks off the way for a side-step.</summary>
    protected virtual void Halt() => Character.StopStateTransition();

    /// <summary>Takes up the way again after a side-step.</summary>
    protected virtual void GoOn() => Character.RestartStateTransition();

    void AimBeside(Collider other)
    {
        _tempGoal = CollisionMoveHandler(Position, other.Place.Position);
        Character.FaceTowards(_tempGoal);
        Character.RotationStatus = CharacterController.RotateMode.NONE;
    }

    void StepAside(Collider other)
    {
        if (Vector3.Distance(Position, _tempGoal) < SideStepSpeed)
            AimBeside(other);
        Character.MoveTowards(_tempGoal, SpeedCalculator(_tempGoal - Position, SideStepSpeed));
        Character.TrafficJamLevel++;
    }
}
