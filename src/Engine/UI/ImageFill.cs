namespace Engine;

/// <summary>How an image shows only a part of itself.</summary>
public enum ImageFill
{
    None,

    /// <summary>From the left (origin 0) or from the right (1).</summary>
    Horizontal,

    /// <summary>From the bottom (origin 0) or from the top (1).</summary>
    Vertical,

    /// <summary>Round the middle, beginning at the bottom (origin 0), right (1), top (2) or left (3).</summary>
    Round,
}
