namespace Engine;

public enum TouchPhase
{
    Began,
    Moved,
    Stationary,
    Ended,

    /// <summary>The system took the finger away, for instance because the window lost its focus.</summary>
    Canceled,
}
