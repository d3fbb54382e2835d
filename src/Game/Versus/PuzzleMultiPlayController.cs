namespace Lumo;

/// <summary>The link to the rival during a versus play.</summary>
public sealed class PuzzleMultiPlayController : Component { }
