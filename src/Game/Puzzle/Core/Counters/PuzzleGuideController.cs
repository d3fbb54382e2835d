namespace Lumo;

/// <summary>
/// The hint. When the board rests and the player does nothing, the groups that can be gathered light up in turn; if
/// there is none, the refresh button pulses.
/// </summary>
public sealed class PuzzleGuideController : Component
{
    /// <summary>Seconds of one pulse.</summary>
    const float HIGHLIGHT_PIECE_INTERVAL = 0.4f;
    const float HIGHLIGHT_REFRESH_INTERVAL = 0.8f;

    static readonly Color SLEEP_PIECE_COLOR = new(0, 0, 0);
    static readonly Color SLEEP_REFRESH_COLOR = Color.White;

    /// <summary>Adds light in a piece's shape, so black leaves the piece as it is. Only one group shines at a time.</summary>
    readonly Material _light = new()
    {
        IsGlow = true,
        Flatness = 0.6f,
        Color = SLEEP_PIECE_COLOR,
    };

    readonly List<List<SpriteRenderer>> _guideRendererGroupList = [];
    int _guideRendererGroupIndex;
    float _timeLeft;
    float _highLightTime;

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
    public IReadOnlyList<SpriteRenderer> GuideRendererGroup
    {
        get;
        private set
        {
            foreach (var light in field)
                light.Enabled = false;
            field = value;
            foreach (var light in field)
                (light.Material, light.Enabled) = (_light, true);
        }
    } = [];

    static PuzzleManager Play => PuzzleManager.Inst!;

    /// <summary>From black to middle grey and back.</summary>
    public static Color GetHighLight(float progress)
    {
        var grey = 0.5f - MathF.Abs(Math.Clamp(progress, 0, 1) - 0.5f);
        return new Color(grey, grey, grey);
    }

    /// <summary>Ends the hint and waits anew. On a busy board it sleeps until the next reset.</summary>
    public void Reset()
    {
        OnGuideEnd();
        _timeLeft = Play.CheckUsableGuide() ? GuideTime : 0;
    }

    public void OnGuideStart()
    {
        foreach (var group in Play.GetGuidePieceGroupList())
            _guideRendererGroupList.Add(group.ConvertAll(static piece => piece.RendererGuide));
        Mode = _guideRendererGroupList.Count > 0 ? GUIDE_MODE.PIECE_HIGHLIGHT : GUIDE_MODE.REFRESH_HIGHLIGHT;
        if (Mode == GUIDE_MODE.PIECE_HIGHLIGHT)
            ShowGroup(0);
    }

    public void OnGuideEnd()
    {
        if (Mode == GUIDE_MODE.REFRESH_HIGHLIGHT)
            TintRefreshButton(SLEEP_REFRESH_COLOR);
        GuideRendererGroup = [];
        _guideRendererGroupList.Clear();
        (Mode, _highLightTime, _light.Color) = (GUIDE_MODE.SLEEP, 0, SLEEP_PIECE_COLOR);
    }

    /// <summary>The piece can't be united any more. If it was to shine, the hint begins anew with the groups that are left.</summary>
    public void OnPieceShielded(PieceController piece)
    {
        if (!_guideRendererGroupList.Exists(group => group.Contains(piece.RendererGuide)))
            return;
        OnGuideEnd();
        if (Play.CheckUsableGuide())
            OnGuideStart();
    }

    protected override void OnUpdate()
    {
        if (IsPause)
            return;
        if (Mode == GUIDE_MODE.PIECE_HIGHLIGHT)
            PulsePieces();
        else if (Mode == GUIDE_MODE.REFRESH_HIGHLIGHT)
            PulseRefreshButton();
        else if (_timeLeft > 0 && (_timeLeft -= Time.Delta) <= 0)
            OnGuideStart();
    }

    void PulsePieces()
    {
        if (_highLightTime > HIGHLIGHT_PIECE_INTERVAL)
            ShowGroup((_guideRendererGroupIndex + 1) % _guideRendererGroupList.Count);
        _light.Color = GetHighLight(_highLightTime / HIGHLIGHT_PIECE_INTERVAL);
        _highLightTime += Time.Delta;
    }

    void PulseRefreshButton()
    {
        var grey = 0.5f + GetHighLight(_highLightTime / HIGHLIGHT_REFRESH_INTERVAL).R;
        TintRefreshButton(new Color(grey, grey, grey));
        _highLightTime = (_highLightTime + Time.Delta) % HIGHLIGHT_REFRESH_INTERVAL;
    }

    void ShowGroup(int index) =>
        (_guideRendererGroupIndex, _highLightTime, GuideRendererGroup) = (index, 0, _guideRendererGroupList[index]);

    void TintRefreshButton(Color tint) => ButtonRefresh.Object.Need<Image>().Color = tint;
}
