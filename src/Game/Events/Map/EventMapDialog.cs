namespace Lumo;

/// <summary>The page of the event whose missions are points on maps.</summary>
public sealed partial class EventMapDialog : EventProgressDialog
{
    const string PlateAsset = "mission_plate_small";

    public EventMapBoard Map { get; set; } = null!;

    /// <summary>All that shows only to a player who has joined.</summary>
    public SceneObject Standing { get; set; } = null!;
    public SceneObject PlateRoot { get; set; } = null!;
    public EventMissionText Mission { get; set; } = null!;
    public Label TextMapNum { get; set; } = null!;

    protected override string[] Assets => [Banner, PlateAsset, .. EventMapBoard.AssetsOf(Shown, Package)];
    protected override string Category => "TYPE_EVENT_MAP";

    EventDataMap Shown => (EventDataMap)_eventData.DataByType!;
    string Banner => Package.BannerName(isStarted: !_eventData.NotStarted);

    protected override void Draw()
    {
        Package.Replace(Banner, BannerRoot);
        Package.Replace(PlateAsset, PlateRoot);
        DrawMap(Shown);
        Mission.Show(Shown);
        Standing.Active = Map.Walker.Active = !_eventData.NotStarted;
        ShowButtons(Shown.IsAlreadyCompleted);
        Tint(Map.Object, PlateRoot, Reward.Line.Object);
    }

    void DrawMap(EventDataMap map)
    {
        Map.Draw(map, Package);
        TextMapNum.Text = $"{map.MapID}マップ目";
        ShowReward(map);
    }

    void ShowReward(EventDataMap map) =>
        Reward.Show(
            map.IsAlreadyCompleted,
            map.RewardMapClearObjectType,
            map.RewardMapClearObjectID,
            map.RewardMapClearAmount
        );
}
