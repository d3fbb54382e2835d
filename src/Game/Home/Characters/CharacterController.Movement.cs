using System.Numerics;

namespace Lumo;

public sealed partial class CharacterController
{
    /// <summary>Degrees a frame.</summary>
    public const float CHARACTER_ROTATE_SPEED = 15;
    const float CollisionRotateSpeed = 5;

    /// <summary>A heading that is off by no more degrees than this is good enough.</summary>
    const float HeadingTolerance = 10;

    public enum RotateMode
    {
        NONE = 0,
        RIGHT = 1,
        LEFT = 2,
    }

    /// <summary>The place in the room where the character stands, or that it goes to.</summary>
    public RoomController.RoomPlace? StandingPlace { get; set; }

    /// <summary>The direction of the turn in progress.</summary>
    public RotateMode RotationStatus { get; set; }

    /// <summary>Physics steps spent on getting round others since it set out.</summary>
    public int TrafficJamLevel { get; set; }

    /// <summary>How far it has got in a group dance, for the others to wait for.</summary>
    public bool DanceReady { get; set; }
    public bool DanceFinish { get; set; }

    /// <summary>Where the model looks now, from -180 to 180 degrees.</summary>
    public float Yaw
    {
        get => Angles.Of(Place.Rotation).Y;
        set => Place.Rotation = Angles.ToRotation(new Vector3(0, value, 0));
    }

    /// <summary>The yaw that looks along a direction.</summary>
    public static float YawAlong(Vector3 direction) =>
        direction is { X: 0, Z: 0 } ? 0 : MathF.Atan2(-direction.X, -direction.Z) / Angles.Degree;

    public bool IsCharacterFacingFront() => Yaw is > -90 and <= 90;

    public void FaceTowards(Vector3 point) => Rotation = YawAlong(point - Place.Position);

    public void TakePlace(RoomController.RoomPlace place)
    {
        LeavePlace();
        StandingPlace = place;
        (place.Character, place.Occupied) = (this, true);
    }

    public partial void LeavePlace()
    {
        if (StandingPlace is { } place && place.Character == this)
            (place.Character, place.Occupied) = (null, false);
        StandingPlace = null;
    }

    /// <summary>Moves the model straight towards a point, by so many units at most.</summary>
    public void MoveTowards(Vector3 goal, float units)
    {
        var way = goal - Place.Position;
        Place.Position = way.Length() <= units ? goal : Place.Position + Vector3.Normalize(way) * units;
    }

    void MoveToPlace()
    {
        if (!Moving)
            return;
        if (StandingPlace is null || StandingPlace.DetailPosition == Vector3.Zero)
            Interrupt(CharacterState.Interrupts.RESET);
        else
            MoveTowards(StandingPlace.DetailPosition, Speed * Time.Delta);
    }

    void Turn(float step)
    {
        var yaw = Yaw;
        var left = MathF.IEEERemainder(Rotation - yaw, 360);
        if (MathF.Abs(left) <= HeadingTolerance)
        {
            RotationStatus = RotateMode.NONE;
            return;
        }
        if (RotationStatus == RotateMode.NONE)
            RotationStatus = left > 0 ? RotateMode.RIGHT : RotateMode.LEFT;
        Yaw = yaw + (RotationStatus == RotateMode.RIGHT ? step : -step);
    }
}
