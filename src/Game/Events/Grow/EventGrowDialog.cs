namespace Lumo;

/// <summary>The page of the event in which missions earn stars for a guest. It lies over the guest's room.</summary>
public sealed partial class EventGrowDialog : EventProgressDialog
{
    public const string MoodAsset = "icon_mood";

    const string PlateAsset = "mission_plate_small";
    const string StarOffAsset = "star_off";
    const string StarOnAsset = "star_on";

    SceneObject?[] _starOn = [];

    /// <summary>Covers the room while the player doesn't take part.</summary>
    public SceneObject Backdrop { get; set; } = null!;

    /// <summary>All that shows only while the player takes part, or has done everything.</summary>
    public SceneObject Standing { get; set; } = null!;
    public SceneObject MoodRoot { get; set; } = null!;
    public SceneObject PlateRoot { get; set; } = null!;
    public SceneObject[] StarNodes { get; set; } = [];
    public SceneObject BigStarNode { get; set; } = null!;
    public EventMissionText Mission { get; set; } = null!;
    public Label TextLV { get; set; } = null!;

    protected override string[] Assets => [Banner, MoodAsset, PlateAsset, StarOffAsset, StarOnAsset];
    protected override string Category => "TYPE_EVENT_GROW";

    EventDataGrow Shown => (EventDataGrow)_eventData.DataByType!;
    string Banner => Package.BannerName(isStarted: IsRunning);

    protected override void Draw()
    {
        Package.Replace(Banner, BannerRoot);
        Package.Replace(MoodAsset, MoodRoot);
        Package.Replace(PlateAsset, PlateRoot);
        Package.Replace(StarOnAsset, BigStarNode);
        _starOn = [.. StarNodes.Select(DrawStar)];
        Standing.Active = !_eventData.NotStarted && (IsRunning || Shown.IsAlreadyCompleted);
        Backdrop.Active = !Standing.Active;
        ShowButtons(Shown.IsAlreadyCompleted);
        Mission.Show(Shown);
        ShowLevel(Shown);
        ShowReward(Shown);
    }

    /// <returns>The lit star, which lies over the unlit one.</returns>
    SceneObject? DrawStar(SceneObject node, int place)
    {
        node.Active = place < Shown.StarPerLV;
        Package.Replace(StarOffAsset, node);
        var lit = Package.Create(StarOnAsset, node);
        lit?.Active = place < Shown.Star % Shown.StarPerLV;
        return lit;
    }

    void ShowLevel(EventDataGrow grow) => TextLV.Text = $"{grow.LV}/{grow.MaxLV}";

    void ShowReward(EventDataGrow grow) =>
        Reward.Show(grow.IsAlreadyCompleted, grow.RewardObjectType, grow.RewardObjectID, grow.RewardAmount);
}
