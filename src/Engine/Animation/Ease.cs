namespace Engine;

/// <summary>How a value travels from one key to the next.</summary>
public enum Ease
{
    Linear,

    /// <summary>Slowly off, quickly there.</summary>
    In,

    /// <summary>Quickly off, slowly there.</summary>
    Out,

    /// <summary>Slow at both ends.</summary>
    Smooth,

    /// <summary>Beyond the goal and back.</summary>
    Back,

    /// <summary>Hits the goal like a ball, three times.</summary>
    Bounce,

    /// <summary>Stays, and leaps when the time has come.</summary>
    Step,

    /// <summary>On a soft curve through all keys, without a stop at any.</summary>
    Flow,
}
