using System.Numerics;

namespace Engine;

/// <summary>
/// Puts a label at rest on whole pixels of the window, which keeps its letters sharp. A moving label isn't snapped.
/// </summary>
sealed class PixelGrid
{
    int _version = -1;
    float _density;
    bool _isAligned;
    Matrix4x4 _toWorld;

    public static Vector2 Round(Vector2 units) => Vector2.Round(units * Screen.Density) / Screen.Density;

    public Matrix4x4 Align(Label label)
    {
        var place = label.Place;
        var toWorld = place.ToWorld;
        if (_version != place.Version || _density != Screen.Density)
        {
            (_version, _density, _isAligned) = (place.Version, Screen.Density, false);
            return toWorld;
        }
        if (!_isAligned)
            (_toWorld, _isAligned) = (Matrix4x4.CreateTranslation(Shift(label, toWorld)) * toWorld, true);
        return _toWorld;
    }

    /// <summary>The offset to the nearest whole pixel; zero for text that is rotated or scaled.</summary>
    static Vector3 Shift(Label label, in Matrix4x4 toWorld)
    {
        if (label.Canvas?.Viewer is not { } camera)
            return default;
        var origin = camera.ToScreen(toWorld.Translation);
        var unit = camera.ToScreen(Vector3.Transform(Vector3.UnitX, toWorld)) - origin;
        if (MathF.Abs(unit.X - 1) > 0.001f || MathF.Abs(unit.Y) > 0.001f)
            return default;
        var at = new Vector2(origin.X, origin.Y);
        return new Vector3(Round(at) - at, 0);
    }
}
