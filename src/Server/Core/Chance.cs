namespace Server.Features;

/// <summary>Numbers that look thrown but always come out the same for the same reasons.</summary>
static class Chance
{
    /// <summary>A number from 0 up to, but not including, 1.</summary>
    public static double Of(params ReadOnlySpan<long> reasons)
    {
        var mixed = 0UL;
        foreach (var reason in reasons)
        {
            mixed = (mixed ^ (ulong)reason) + 0x9E3779B97F4A7C15;
            mixed = (mixed ^ (mixed >> 30)) * 0xBF58476D1CE4E5B9;
            mixed = (mixed ^ (mixed >> 27)) * 0x94D049BB133111EB;
            mixed ^= mixed >> 31;
        }
        return (mixed >> 11) / (double)(1UL << 53);
    }

    public static T Pick<T>(IReadOnlyList<T> from, params ReadOnlySpan<long> reasons) =>
        from[(int)(Of(reasons) * from.Count)];
}
