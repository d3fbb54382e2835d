namespace Lumo;

/// <summary>The puzzle scene's course, from the start command to the way home.</summary>
public sealed class PuzzleLaunchManager : Component { }
