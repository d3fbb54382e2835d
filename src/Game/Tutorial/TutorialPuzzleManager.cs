namespace Lumo;

/// <summary>The lessons on the board.</summary>
public sealed class TutorialPuzzleManager : Component { }
