namespace Engine;

/// <summary>
/// The two sources of chance on the main thread. They are kept apart so that a new sparkle never changes a board.
/// </summary>
public static class Luck
{
    /// <summary>For whatever decides how the game goes: a board's pieces, a creature's next mood.</summary>
    public static Random Rules { get; private set; } = new();

    /// <summary>For what is only seen or heard: particles, idle motions, which tip shows.</summary>
    public static Random Decoration { get; private set; } = new();

    /// <summary>Makes both repeat themselves, as a test needs it.</summary>
    public static void Seed(int seed) => (Rules, Decoration) = (new Random(seed), new Random(~seed));
}
