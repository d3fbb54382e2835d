namespace Lumo;

/// <summary>The page of the event in which points fill a gauge, level by level.</summary>
public sealed partial class EventGaugeDialog : EventProgressDialog
{
    const string GaugeAsset = "gauge";
    const string LevelAsset = "times";

    Image? _gauge;

    /// <summary>All that shows only to a player who has joined.</summary>
    public SceneObject Standing { get; set; } = null!;
    public SceneObject GaugeRoot { get; set; } = null!;
    public SceneObject LVRoot { get; set; } = null!;

    /// <summary>Takes the picture behind the level's figure.</summary>
    public SceneObject TimesRoot { get; set; } = null!;
    public Label TextLV { get; set; } = null!;
    public Label TextPoint { get; set; } = null!;

    protected override string[] Assets => [Package.BannerName(isStarted: false), GaugeAsset, LevelAsset];
    protected override string Category => "TYPE_EVENT_GAUGE";

    EventDataGauge Shown => (EventDataGauge)_eventData.DataByType!;

    protected override void Draw()
    {
        Package.Replace(Package.BannerName(isStarted: false), BannerRoot);
        Package.Replace(LevelAsset, TimesRoot);
        _gauge = Package.Replace(GaugeAsset, GaugeRoot)?.Get<Image>();
        Standing.Active = !_eventData.NotStarted;
        ShowButtons(Shown.IsAlreadyCompleted);
        ShowLevel(Shown);
        ShowPoints(Shown, Shown.Point);
        Tint(BannerRoot, GaugeRoot, TimesRoot, Reward.Line.Object);
        TextLV.Color = TextPoint.Color = Light;
    }

    void ShowLevel(EventDataGauge gauge)
    {
        LVRoot.Active = !gauge.IsAlreadyCompleted;
        TextLV.Text = $"{gauge.GaugeLV}";
        Reward.Show(gauge.IsAlreadyCompleted, gauge.RewardObjectType, gauge.RewardObjectID, gauge.RewardAmount);
    }

    void ShowPoints(EventDataGauge gauge, int point)
    {
        TextPoint.Text = gauge.IsAlreadyCompleted ? "" : $"{point}/{gauge.MaxPoint}";
        _gauge?.FillAmount = gauge.IsAlreadyCompleted ? 1 : (float)point / Math.Max(gauge.MaxPoint, 1);
    }
}
