namespace Engine;

/// <summary>How a value is interpolated from one key to the next.</summary>
public enum Ease
{
    Linear,

    /// <summary>Starts slowly and ends fast.</summary>
    In,

    /// <summary>Starts fast and ends slowly.</summary>
    Out,

    /// <summary>Slow at both ends.</summary>
    Smooth,

    /// <summary>Beyond the goal and back.</summary>
    Back,

    /// <summary>Hits the goal like a ball, three times.</summary>
    Bounce,

    /// <summary>Holds the old value, and jumps at the key.</summary>
    Step,

    /// <summary>On a soft curve through all keys, without a stop at any.</summary>
    Flow,
}
