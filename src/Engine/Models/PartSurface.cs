using System.Numerics;
using Engine.Characters;

namespace Engine;

/// <summary>Measures the surface of a character's part, however it is turned.</summary>
sealed class PartSurface(ShapePart part)
{
    const int Guesses = 14;
    const int Refinements = 9;

    readonly Quaternion _back = Quaternion.Inverse(Angles.ToRotation(part.Turn));
    readonly float _reach = MathF.Max(part.Size.X, MathF.Max(part.Size.Y, part.Size.Z)) * 1.05f;

    public Vector3 NormalAt(Vector3 point)
    {
        var step = _reach * 0.002f;
        var slope = new Vector3(
            Outside(point + new Vector3(step, 0, 0)) - Outside(point - new Vector3(step, 0, 0)),
            Outside(point + new Vector3(0, step, 0)) - Outside(point - new Vector3(0, step, 0)),
            Outside(point + new Vector3(0, 0, step)) - Outside(point - new Vector3(0, 0, step))
        );
        return slope == Vector3.Zero ? Vector3.UnitY : Vector3.Normalize(slope);
    }

    /// <summary>The surface as seen from the front at a point, or else at the nearest point towards its middle.</summary>
    public Vector3 FrontNear(Vector2 point)
    {
        if (FrontAt(point) is { } found)
            return found;
        var middle = new Vector2(part.Place.X, part.Place.Y);
        var (inside, outside) = (0f, 1f);
        var last = FrontAt(middle) ?? part.Place;
        for (var i = 0; i < Refinements; i++)
        {
            var share = (inside + outside) / 2;
            if (FrontAt(Vector2.Lerp(middle, point, share)) is { } front)
                (inside, last) = (share, front);
            else
                outside = share;
        }
        return last;
    }

    /// <summary>Feels its way from the front until it is inside, and then back to the surface.</summary>
    Vector3? FrontAt(Vector2 point)
    {
        var (outside, inside) = (part.Place.Z - _reach, part.Place.Z);
        for (var guess = 1; Outside(new Vector3(point, inside)) > 0; guess++)
        {
            if (guess > Guesses)
                return null;
            inside = part.Place.Z + _reach * (2f * (guess * 5 % Guesses) / Guesses - 1);
        }
        for (var i = 0; i < Refinements; i++)
        {
            var middle = (outside + inside) / 2;
            if (Outside(new Vector3(point, middle)) > 0)
                outside = middle;
            else
                inside = middle;
        }
        return new Vector3(point, inside);
    }

    /// <summary>Above 0 outside the part, 0 on its surface, and below 0 within.</summary>
    float Outside(Vector3 point)
    {
        var own = Vector3.Transform(point - part.Place, _back) / part.Size;
        var width = MathF.Max(1 - part.Taper * (own.Y + 1) / 2, 0.01f);
        var aside = MathF.Sqrt(own.X * own.X + own.Z * own.Z) / width;
        return MathF.Pow(aside, part.Fullness) + MathF.Pow(MathF.Abs(own.Y), part.Fullness) - 1;
    }
}
