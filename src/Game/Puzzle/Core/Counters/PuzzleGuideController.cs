namespace Lumo;

/// <summary>
/// The hint. When the board rests and the player does nothing, the groups that can be gathered light up in turn; if
/// there is none, the refresh button pulses.
/// </summary>
public sealed class PuzzleGuideController : Component
{
    public enum GUIDE_MODE
    {
        SLEEP = 0,
        PIECE_HIGHLIGHT = 1,
        REFRESH_HIGHLIGHT = 2,
    }

    public Button ButtonRefresh { get; set; } = null!;

    /// <summary>Seconds of rest before the hint shows.</summary>
    public float GuideTime { get; set; } = 2;

    public bool IsPause { get; set; }

    public GUIDE_MODE Mode { get; private set; }

    /// <summary>The lights of the group that is shown.</summary>
    public IReadOnlyList<SpriteRenderer> GuideRendererGroup { get; set; } = default!;

    /// <summary>From black to middle grey and back.</summary>
    public static Color GetHighLight(float progress) => default!;

    /// <summary>Ends the hint and waits anew. On a busy board it sleeps until the next reset.</summary>
    public void Reset() { }

    public void OnGuideStart() { }

    public void OnGuideEnd() { }
}
