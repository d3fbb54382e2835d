namespace Engine;

/// <summary>A large opaque picture. What was painted before it can't be seen there, and so needn't be drawn.</summary>
/// <param name="Step">The first step of the drawing that can be seen in the area.</param>
/// <param name="Area">A rectangle of the view, from -1 to 1.</param>
public readonly record struct Cover(int Step, Rect Area)
{
    /// <summary>How many parts <see cref="CutOut"/> leaves at most.</summary>
    public const int MaxParts = 4;

    /// <summary>The whole view has a size of 4.</summary>
    public float Size => Area.Width * Area.Height;

    /// <summary>Cuts a covered rectangle out of another, and gives the number of parts that are left around it.</summary>
    public static int CutOut(Rect covered, Rect whole, Span<Rect> parts)
    {
        var (x, right) = (Math.Clamp(covered.X, whole.X, whole.Right), Math.Clamp(covered.Right, whole.X, whole.Right));
        var (y, top) = (Math.Clamp(covered.Y, whole.Y, whole.Top), Math.Clamp(covered.Top, whole.Y, whole.Top));
        Span<Rect> around =
        [
            new(whole.X, whole.Y, whole.Width, y - whole.Y),
            new(whole.X, top, whole.Width, whole.Top - top),
            new(whole.X, y, x - whole.X, top - y),
            new(right, y, whole.Right - right, top - y),
        ];
        var count = 0;
        foreach (var part in around)
        {
            if (part is { Width: > 0, Height: > 0 })
                parts[count++] = part;
        }
        return count;
    }
}
