using System.Numerics;

namespace Lumo;

/// <summary>Lets a character hang from the finger, and fly in an arc when it is let go or bounces off another.</summary>
public sealed class CharacterFlickController : Component
{
    const float Mass = 3;
    const float BounceForce = 200;

    /// <summary>A throw goes by how far the finger is from where the character was so many frames ago.</summary>
    const int TrackLength = 10;

    /// <summary>A flight ends a little beyond the screen's sides, and never before the front of the floor.</summary>
    static readonly Vector3 FlightMin = new(-5, 0, -44);
    static readonly Vector3 FlightMax = new(5, float.MaxValue, float.MaxValue);

    static readonly Vector3 Gravity = new(0, -9.8f, 0);
    static readonly Vector3 FlickForce = new(300, 300, 1);

    readonly Queue<Vector3> _accStartPositionTrack = new(TrackLength + 1);
    CharacterController _character = null!;
    Vector3 _finger;
    Vector3 _currentForce;
    Vector3 _launchPositoin;
    float _timer;

    /// <summary>It is carried, or flies.</summary>
    public bool Moving { get; private set; }
    public bool IsLaunched { get; private set; }
    public bool IsLanded => !Moving;
    public bool IsCarried => Moving && !IsLaunched;

    public static Vector3 CalcPositionFromForce(
        float time,
        float mass,
        Vector3 startPosition,
        Vector3 force,
        Vector3 gravity
    )
    {
        var position = startPosition + force / mass * Time.Step * time + gravity * (time * time / 2);
        return Vector3.Clamp(position, FlightMin, FlightMax);
    }

    /// <summary>Begins a carry, also in the middle of a flight.</summary>
    public void PickUp(Vector3 finger)
    {
        _accStartPositionTrack.Clear();
        (Moving, IsLaunched, _character.LockChara) = (true, false, false);
        Carry(finger);
    }

    public void Carry(Vector3 finger) => _finger = finger;

    /// <summary>Ends a carry with a throw, or with the bounce that is prepared if the character has caught on another.</summary>
    public void Release(Vector3 finger)
    {
        Carry(finger);
        if (!_character.LockChara)
            LaunchSetting(_finger, bounce: false);
        IsLaunched = true;
    }

    /// <summary>Ends a carry without a throw.</summary>
    public void Drop()
    {
        if (!IsCarried)
            return;
        Prepare(force: Vector3.Zero);
        IsLaunched = true;
    }

    /// <summary>Prepares a flight from where the character is.</summary>
    /// <param name="accEndPosition">Where the finger let go, or the direction of a bounce.</param>
    public void LaunchSetting(Vector3 accEndPosition, bool bounce)
    {
        if (bounce)
            Prepare(accEndPosition * BounceForce);
        else if (_accStartPositionTrack.TryPeek(out var oldest))
            Prepare((accEndPosition - oldest) * FlickForce);
        else
            Prepare(force: Vector3.Zero);
    }

    /// <param name="offset">The share of the screen's width at either side that counts as outside too.</param>
    public bool IsCharacterOutOfScreen(float offset)
    {
        if (Camera.Showing(Object) is not { } camera)
            return false;
        var x = camera.ToScreen(Place.Position).X / Screen.Width;
        return x < offset || x > 1 - offset;
    }

    protected override void OnCreate() => _character = Object.Need<CharacterController>();

    protected override void OnDisable() => (Moving, IsLaunched) = (false, false);

    protected override void OnLateUpdate()
    {
        if (IsCarried)
            FollowFinger();
        else if (Moving)
            Fly();
    }

    void Prepare(Vector3 force) => (_currentForce, _launchPositoin, _timer) = (force, Place.Position, 0);

    /// <summary>A character that has caught on another stays there until the two part, or until it is let go.</summary>
    void FollowFinger()
    {
        if (!_character.LockChara && _finger.Y > 0)
            Place.Position = _finger;
        _accStartPositionTrack.Enqueue(Place.Position);
        if (_accStartPositionTrack.Count > TrackLength)
            _accStartPositionTrack.Dequeue();
    }

    void Fly()
    {
        _timer += Time.Delta;
        Place.Position = CalcPositionFromForce(_timer, Mass, _launchPositoin, _currentForce, Gravity);
        Moving = Place.Position.Y > 0;
    }
}
