namespace Engine;

/// <summary>
/// Everything that is drawn, from the back to the front: by camera, sorting order, distance (farthest first) and place
/// in the tree. It needs no window; touches go by it too, from the last entry to the first.
/// </summary>
public static class DrawOrder
{
    /// <summary>The order as it is right now. The list is good until the next reading.</summary>
    public static ReadOnlySpan<DrawEntry> Current => default;
}
