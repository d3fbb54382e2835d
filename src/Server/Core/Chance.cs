namespace Server.Features;

/// <summary>
/// Random numbers as a hash of their keys, such as a user id and a day: the same keys always give the same number, so
/// what is drawn needs no storing.
/// </summary>
static class Chance
{
    /// <summary>A number from 0 up to, but not including, 1.</summary>
    public static double Of(params ReadOnlySpan<long> keys)
    {
        var mixed = 0UL;
        foreach (var key in keys)
        {
            mixed = (mixed ^ (ulong)key) + 0x9E3779B97F4A7C15;
            mixed = (mixed ^ (mixed >> 30)) * 0xBF58476D1CE4E5B9;
            mixed = (mixed ^ (mixed >> 27)) * 0x94D049BB133111EB;
            mixed ^= mixed >> 31;
        }
        return (mixed >> 11) / (double)(1UL << 53);
    }

    public static T Pick<T>(IReadOnlyList<T> from, params ReadOnlySpan<long> keys) =>
        from[(int)(Of(keys) * from.Count)];
}
