namespace Lumo;

/// <summary>The beginner's bingo card.</summary>
public sealed class BingoDialog : BaseDialog
{
    public const string Package = "bingo_001";

    public bool Alive { get; set; } = true;

    public IEnumerator<Wait> OnOneBingoMissionClearPerfromance() => NotBuilt.Steps();
}
