namespace Lumo;

/// <summary>The jammers that the rival sends.</summary>
public sealed class PuzzleJammerController : Component
{
    /// <summary>Seconds for which the pieces stay grey.</summary>
    public float TimeLeft { get; private set; }
}
