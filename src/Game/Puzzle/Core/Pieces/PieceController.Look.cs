namespace Lumo;

// What is seen of a piece. Nothing here touches the rules.
public sealed partial class PieceController
{
    /// <summary>Seconds in which a jammer's grey comes and goes.</summary>
    const float JammerFade = 0.2f;

    // A soft body shows less of its picture, and more of the plain colour, the lower the fourth channel is.
    static readonly Color ShieldColor = new Color32(70, 99, 122, 0);
    static readonly Color JammerColor = new(0.5f, 0.5f, 0.5f, 0);

    /// <summary>All that is seen of the piece.</summary>
    public SceneObject Root { get; set; } = null!;

    /// <summary>Draws the soft body.</summary>
    public Renderer Body { get; set; } = null!;

    /// <summary>The piece's picture once more, which the hint lights up.</summary>
    public SpriteRenderer RendererGuide { get; set; } = null!;

    /// <summary>Shines behind a bomb that touches others.</summary>
    public SpriteRenderer RendererBackLight { get; set; } = null!;

    /// <summary>A jammer's smoke over the piece. Only ears and the like stick out, and tell its kind.</summary>
    public SpriteRenderer RendererSmoke { get; set; } = null!;

    public PieceVertexController VertexController { get; private set; } = null!;

    /// <summary>Shows the piece as what it is now: gone, a bomb, or its kind.</summary>
    public void RefreshSprite()
    {
        if (IsDestroyed)
        {
            Root.Hide();
            return;
        }
        Body.Enabled = Status.BombLV <= 0;
        Gauge.SetBombLV(Status.BombLV);
        if (!Body.Enabled)
            return;
        VertexController.SetSprite(Profile.Sprite);
        Body.SortingOrder = Profile.DefaultSortingOrder;
        RendererGuide.Sprite = Profile.Sprite;
        RendererGuide.SortingOrder = Profile.DefaultSortingOrder + 1;
    }

    /// <summary>Lifts the piece above its neighbours while it wobbles or flies.</summary>
    public void OnFocusBeganAnimation(bool isTap, int incrementSortingOrder)
    {
        SetSortingOrder(Profile.DefaultSortingOrder + incrementSortingOrder);
        if (isTap)
            VertexController.Tap();
    }

    public void OnFocusEndAnimation() => SetSortingOrder(Profile.DefaultSortingOrder);

    protected override void OnUpdate()
    {
        if (IsFree)
            return;
        if (Profile.IsEvent)
            Body.Enabled = !Play.Event.IsFreezeEventPiece || !Body.Enabled;
        RendererSmoke.Enabled = Play.Jammer.TimeLeft > 0 && Body.Enabled && !IsShield;
        if (IsShield)
            Tint(PieceColorMode.SHIELD, ShieldColor);
        else if (Play.Jammer.TimeLeft > 0)
            FadeToJammer(Play.Jammer.TimeLeft);
        else
            Tint(PieceColorMode.DEFAULT, PieceVertexController.VERTEX_COLOR_DEFAULT);
    }

    void ResetLook()
    {
        Root.Show();
        RendererGuide.Enabled = RendererBackLight.Enabled = RendererSmoke.Enabled = false;
        Gauge.Init();
        RefreshSprite();
        Animation.Set(PieceAnimationController.AnimationType.NONE);
        Marker.SetMarker(PieceMarkerController.PieceMarkerType.NONE, 0);
        VertexController.IsPuni = true;
        VertexController.SetColor(PieceVertexController.VERTEX_COLOR_DEFAULT);
    }

    void SetSortingOrder(int order)
    {
        Body.SortingOrder = order;
        Marker.OrderInLayer = order;
    }

    void Tint(PieceColorMode mode, Color color)
    {
        if (Status.ColorMode != mode && VertexController.SetColor(color))
            Status.ColorMode = mode;
    }

    /// <summary>Fades the piece to grey, and the smoke over it in, as a jammer begins, and back during its last seconds.</summary>
    void FadeToJammer(float timeLeft)
    {
        if (Status.ColorMode != PieceColorMode.JAMMER)
            (Status.ColorMode, Status.ColorModeProgress) = (PieceColorMode.JAMMER, 0);
        var progress = Math.Min(Status.ColorModeProgress + Time.Delta, Math.Min(timeLeft, JammerFade));
        if (progress != Status.ColorModeProgress)
        {
            VertexController.SetColor(JammerColor.WithAlpha(1 - progress / JammerFade));
            RendererSmoke.Color = Color.White.WithAlpha(progress / JammerFade);
        }
        Status.ColorModeProgress = progress;
    }
}
