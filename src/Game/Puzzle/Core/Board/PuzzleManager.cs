namespace Lumo;

/// <summary>One play: the board, its pieces, and the order in which things happen on it.</summary>
public sealed partial class PuzzleManager : Component { }
