namespace Lumo;

/// <summary>The result of a play.</summary>
public sealed partial class ResultDialog : BaseDialog
{
    public void Init(PuzzleEndData endData) => NotBuilt.Warn();
}
