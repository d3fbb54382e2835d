namespace Engine;

/// <summary>A large opaque picture. What was painted before it can't be seen there, and so needn't be drawn.</summary>
/// <param name="Step">The first step of the drawing that can be seen in the area.</param>
/// <param name="Area">A rectangle of the view, from -1 to 1.</param>
public readonly record struct Cover(int Step, Rect Area)
{
    /// <summary>How many parts are left at most of what lies around a cover.</summary>
    public const int MostParts = 4;

    /// <summary>
    /// Cuts a covered rectangle out of another: what is left below, above, to the left and to the right. Gives the number
    /// of parts.
    /// </summary>
    public static int CutOut(Rect covered, Rect whole, Span<Rect> left)
    {
        var (x, right) = (Within(covered.X, whole.X, whole.Right), Within(covered.Right, whole.X, whole.Right));
        var (y, top) = (Within(covered.Y, whole.Y, whole.Top), Within(covered.Top, whole.Y, whole.Top));
        var count = 0;
        if (x >= right || y >= top)
            (x, right, y, top) = (whole.X, whole.X, whole.Y, whole.Y);
        count += Add(new Rect(whole.X, whole.Y, whole.Width, y - whole.Y), left[count..]);
        count += Add(new Rect(whole.X, top, whole.Width, whole.Top - top), left[count..]);
        count += Add(new Rect(whole.X, y, x - whole.X, top - y), left[count..]);
        count += Add(new Rect(right, y, whole.Right - right, top - y), left[count..]);
        return count;
    }

    static float Within(float value, float least, float most) => MathF.Min(MathF.Max(value, least), most);

    static int Add(Rect part, Span<Rect> left)
    {
        if (part.Width <= 0 || part.Height <= 0)
            return 0;
        left[0] = part;
        return 1;
    }
}
