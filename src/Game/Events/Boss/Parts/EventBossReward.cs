namespace Lumo;

/// <summary>What beating the stage's boss brings.</summary>
public sealed class EventBossReward : Component, IEventBossObserver
{
    public RewardLine Line { get; set; } = null!;

    /// <summary>Stands in the line's place when there is nothing left to win.</summary>
    public SceneObject AllReceived { get; set; } = null!;

    public void UpdateByEventData(EventDataBoss data)
    {
        Object.Show();
        (Line.Object.Active, AllReceived.Active) = (!data.IsAlreadyCompleted, data.IsAlreadyCompleted);
        if (!data.IsAlreadyCompleted && data.RewardObjectType != 0)
            Line.Show(data.RewardObjectType, data.RewardObjectID, data.RewardAmount, ResourceManager.Size.S);
    }
}
