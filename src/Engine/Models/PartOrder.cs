using System.Numerics;

namespace Engine;

/// <summary>
/// Says what a part is sorted by, for models and flat pictures alike. It lies wholly before the main part, the one with
/// the face, or wholly behind it.
/// </summary>
public readonly struct PartOrder
{
    /// <summary>What stands beside the main part is before it only if it is this much nearer, as a share of its depth.</summary>
    const float MinLead = 0.55f;

    /// <summary>Where the part's middle is, measured from the main part's, while nothing has moved.</summary>
    readonly Vector3 _fromMain;
    readonly int _number;
    readonly bool _isMain;
    readonly bool _isHat;

    public PartOrder(CharacterShape shape, int number)
    {
        _fromMain = shape.MiddleOf(shape.Parts[number]) - shape.MiddleOf(shape.Main);
        _number = number;
        _isMain = number == shape.Face.Part;
        _isHat = shape.Parts[number].Kind == PartKind.Hat;
    }

    /// <summary>Whether it covers some of the upper half of the head when seen from the front.</summary>
    bool IsFringe => _fromMain is { Y: > 0, Z: < 0 };

    /// <summary>The farthest part is drawn first.</summary>
    public float DistanceOf(in BallView part, in BallView main)
    {
        if (_isMain)
            return part.Middle.Z;
        var lead = main.Depth * 100;
        if (_isHat)
            return main.Middle.Z - 2 * lead - _number * main.Depth;
        var isBefore = IsFringe ? IsOnNearSide(main) : StandsOut(part, main);
        return part.Middle.Z + (isBefore ? -lead : lead);
    }

    /// <summary>Only the head's turn to the side counts, so that a nod doesn't send a fringe behind it.</summary>
    bool IsOnNearSide(in BallView main) => _fromMain.X * main.Sight.X + _fromMain.Z * main.Sight.Z < 0;

    /// <summary>
    /// An ear that grows out of the head is behind it, from whichever side it is seen; one that hangs over its cheek, or
    /// an arm before the belly, stands out.
    /// </summary>
    static bool StandsOut(in BallView part, in BallView main)
    {
        var fromMain = part.Middle - main.Middle;
        var inside = MathF.Max(0, 1 - main.OnDisc(new Vector2(fromMain.X, fromMain.Y)).LengthSquared());
        var surface = main.Depth * MathF.Max(MathF.Sqrt(inside), MinLead);
        return fromMain.Z - 2.2f * part.Depth * inside * inside < -surface;
    }
}
