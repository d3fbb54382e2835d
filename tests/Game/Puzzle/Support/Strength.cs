namespace Game.Tests;

/// <summary>How well a <see cref="ChainBuilder"/> plays.</summary>
/// <param name="Care">The share of moves that are chosen for the chain; the others are any union.</param>
/// <param name="Slips">The share of taps that land anywhere.</param>
public sealed record Strength(string Name, float TapsPerSecond, float Care, float Slips)
{
    public static Strength Beginner { get; } = new("beginner", 1, Care: 0.4f, Slips: 0.08f);

    /// <summary>The player in whose plays prices and goals are counted.</summary>
    public static Strength Usual { get; } = new("usual", 1.5f, Care: 0.55f, Slips: 0.06f);
    public static Strength Regular { get; } = new("regular", 2, Care: 0.7f, Slips: 0.04f);
    public static Strength Expert { get; } = new("expert", 3, Care: 0.95f, Slips: 0.01f);

    /// <summary>As fast and sure as the expert, but takes whichever union there is.</summary>
    public static Strength Careless { get; } = Expert with { Name = "careless", Care = 0 };
}
