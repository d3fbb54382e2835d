namespace Engine;

/// <summary>
/// Where a game draws its lots, on the main thread. Particles have chances of their own, so that no effect changes what
/// is drawn next.
/// </summary>
public static class Luck
{
    public static Random Source { get; private set; } = new();

    /// <summary>Has the same lots fall each time, as a test needs it, until the runtime starts anew.</summary>
    public static void Seed(int seed) => Source = new Random(seed);

    internal static void Reset() => Source = new Random();
}
