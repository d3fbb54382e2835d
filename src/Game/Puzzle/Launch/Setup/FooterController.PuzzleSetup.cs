using static Lumo.PuzzleSetupInfo;

namespace Lumo;

public sealed partial class FooterController
{
    /// <summary>The setup of a play. The routine ends when the setup has gone, or at once if its offers don't come.</summary>
    /// <param name="callback">Runs then, unless a play begins.</param>
    public partial IEnumerator<Wait> OpenPuzzleSetupDialog(PuzzlePlayMode playmode, Action? callback = null);
}
