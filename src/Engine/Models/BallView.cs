using System.Numerics;

namespace Engine;

/// <summary>How a ball looks that was stretched and turned into the viewer's space: always an ellipse.</summary>
public readonly struct BallView
{
    readonly Vector3 _right;
    readonly Vector3 _up;
    readonly Vector2 _discRight;
    readonly Vector2 _discUp;

    public BallView(in Matrix4x4 toView)
    {
        ToView = toView;
        Matrix4x4.Invert(toView, out var toBall);
        var away = new Vector3(toBall.M31, toBall.M32, toBall.M33);
        Depth = 1 / away.Length();
        Sight = away * Depth;
        _right = Across(new Vector3(toBall.M11, toBall.M12, toBall.M13), Sight);
        _up = Across(new Vector3(toBall.M21, toBall.M22, toBall.M23), Sight);
        // The square of a point's distance on the disc is a quadratic form; its root takes points to the disc.
        var (xx, xy, yy) = (_right.LengthSquared(), Vector3.Dot(_right, _up), _up.LengthSquared());
        var root = MathF.Sqrt(xx * yy - xy * xy);
        var sum = MathF.Sqrt(xx + yy + 2 * root);
        (_discRight, _discUp) = (new Vector2(xx + root, xy) / sum, new Vector2(xy, yy + root) / sum);
        HalfSize = new Vector2(MathF.Sqrt(yy), MathF.Sqrt(xx)) / root;
        // Seen from above, the ball's upward axis is hardly seen; then its size to all sides counts.
        var size = 1 / root;
        var upwards = MathF.Max(new Vector2(toView.M21, toView.M22).Length(), MathF.Sqrt(size) / 2);
        Reach = new Vector2(size / upwards, upwards);
    }

    public Matrix4x4 ToView { get; }

    public Vector3 Middle => ToView.Translation;

    /// <summary>Whether there is any ball left.</summary>
    public bool IsSolid => float.IsFinite(HalfSize.X + HalfSize.Y);

    /// <summary>Half the width and height in view.</summary>
    public Vector2 HalfSize { get; }

    /// <summary>The direction of sight in the ball.</summary>
    public Vector3 Sight { get; }

    /// <summary>How far the ball reaches towards the viewer.</summary>
    public float Depth { get; }

    /// <summary>How far the ball seems to reach from its middle to its own sides and upwards.</summary>
    public Vector2 Reach { get; }

    /// <summary>Where the line of sight through a point beside the middle comes nearest to the ball's middle.</summary>
    public Vector3 NearestAt(Vector2 point) => _right * point.X + _up * point.Y;

    /// <summary>The point on the disc that the viewer sees, with a radius of 1.</summary>
    public Vector2 OnDisc(Vector2 point) => _discRight * point.X + _discUp * point.Y;

    static Vector3 Across(Vector3 direction, Vector3 sight) => direction - sight * Vector3.Dot(direction, sight);
}
