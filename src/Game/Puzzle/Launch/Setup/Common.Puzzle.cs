namespace Lumo;

public sealed partial class Common
{
    public PuzzleSetupInfo PuzzleSetupInfo { get; private set; } = new();

    /// <summary>Resets the next play to an ordinary one without boosts.</summary>
    public void InitPuzzleSetupInfo() => PuzzleSetupInfo = new PuzzleSetupInfo();
}
