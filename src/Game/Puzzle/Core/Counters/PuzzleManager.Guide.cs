namespace Lumo;

public sealed partial class PuzzleManager
{
    /// <summary>The hint is to be reset at the next step.</summary>
    bool _isGuideCheck;

    public void SetGuideCheck() => _isGuideCheck |= true;
}
