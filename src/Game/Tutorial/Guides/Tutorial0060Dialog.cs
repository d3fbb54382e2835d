using System.Numerics;

namespace Lumo;

/// <summary>The finger strokes a character's head, wherever that goes.</summary>
public sealed class Tutorial0060Dialog : GuideDialog
{
    const float RestSeconds = 1;
    const float StrokeSeconds = 1;

    /// <summary>How far the finger swings to each side, and how high above the character's feet.</summary>
    const float Swing = 50;
    const float Height = 105;

    float _time;

    protected override void OnUpdate()
    {
        Finger.Object.Active = Input.Touches.IsEmpty;
        if (Finger.Object.Active && (_time += Time.RealDelta) > RestSeconds + StrokeSeconds)
            _time = 0;
    }

    protected override Rect LightOn(SceneObject wanted) => AroundCharacter(wanted);

    protected override void Point(SceneObject wanted)
    {
        var swing = _time >= RestSeconds ? Swing * MathF.Sin(2 * MathF.Tau * _time / StrokeSeconds) : 0;
        Finger.Place.AnchoredPosition = OnScreen(wanted, Vector3.Zero) + new Vector2(swing, Height);
    }
}
