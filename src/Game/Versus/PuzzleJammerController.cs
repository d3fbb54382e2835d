namespace Lumo;

/// <summary>The jammers that the rival sends.</summary>
public sealed class PuzzleJammerController : Component { }
