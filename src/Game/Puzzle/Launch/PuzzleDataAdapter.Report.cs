namespace Lumo;

public sealed partial class PuzzleDataAdapter
{
    /// <summary>None until the server has answered the report.</summary>
    public PuzzleEndData? EndData { get; private set; }

    public bool IsReported => EndData is not null;

    public IEnumerator<Wait> Report() => NotBuilt.Steps();
}
