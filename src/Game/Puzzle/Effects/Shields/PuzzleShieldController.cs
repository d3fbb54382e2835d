namespace Lumo;

/// <summary>The shields that a boss or a rival puts on the board, and the gauge that attacks back.</summary>
public sealed class PuzzleShieldController : Component { }
