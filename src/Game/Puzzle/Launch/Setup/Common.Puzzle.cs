namespace Lumo;

public sealed partial class Common
{
    public PuzzleSetupInfo PuzzleSetupInfo { get; private set; } = new();

    /// <summary>Whether a notice of a character at its highest level is due: one of AppDefine.LV_MAX_NOTICE_*.</summary>
    public int ShowLVMaxNotice { get; set; }

    /// <summary>The notices of features that a new player level has opened: AppDefine.LV_SYSTEM_RELEASE_NOTICE_*.</summary>
    public int ShowSystemReleaseNoticeEXItem { get; set; }
    public int ShowSystemReleaseNoticeFurniture { get; set; }
    public int ShowSystemReleaseNoticeBoost { get; set; }

    /// <summary>Resets the next play to an ordinary one without boosts.</summary>
    public void InitPuzzleSetupInfo() => PuzzleSetupInfo = new PuzzleSetupInfo();
}
