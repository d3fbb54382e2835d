using System.Numerics;

namespace Engine;

/// <summary>One finger as the interface sees it, from its press to its release.</summary>
public sealed class Pointer(int finger)
{
    public int Finger { get; } = finger;

    /// <summary>In logical screen points.</summary>
    public Vector2 Position { get; internal set; }

    public Vector2 PressPosition { get; internal set; }

    /// <summary>How far the finger moved since the last frame.</summary>
    public Vector2 Movement { get; internal set; }

    /// <summary>The frontmost element under the finger, or none.</summary>
    public Graphic? Over { get; internal set; }

    /// <summary>Where the finger is in a place's own space, on the plane of that place.</summary>
    public Vector2 PointIn(Place place) => throw new NotImplementedException(place.Object.Path);
}
