using System.Numerics;

namespace Lumo;

/// <summary>Tells the direction of a quick swipe that began and ended on an element.</summary>
public sealed class FlickEvent : Component, IPointerTarget
{
    const float LongestFlick = 1;

    double _startTime;
    bool _isValid;

    public Listeners<Vector2> OnFlick { get; } = new();

    /// <summary>
    /// How fast a flick has to be: its distance squared, divided by its seconds, must reach the square of this.
    /// </summary>
    public float FlickThreshold { get; set; }

    public void OnPointerDown(Pointer pointer) => Begin();

    public void OnPointerEnter(Pointer pointer) => Begin();

    public void OnPointerExit(Pointer pointer) => _isValid = false;

    public void OnPointerUp(Pointer pointer)
    {
        var elapsed = (float)(Time.RealNow - _startTime);
        var offset = pointer.Position - pointer.PressPosition;
        if (!_isValid || elapsed >= LongestFlick || offset == Vector2.Zero)
            return;
        if (offset.LengthSquared() >= FlickThreshold * FlickThreshold * elapsed)
            OnFlick.Call(Vector2.Normalize(offset));
    }

    void Begin() => (_startTime, _isValid) = (Time.RealNow, true);
}
