using System.Numerics;

namespace Engine;

/// <summary>
/// What one finger does in this frame. Positions are logical: 720 x 1280 points from the bottom left, whatever the
/// window's size.
/// </summary>
public readonly record struct Touch(int Finger, TouchPhase Phase, Vector2 Position, Vector2 Movement = default)
{
    public bool IsDown => Phase is not (TouchPhase.Ended or TouchPhase.Canceled);
}
