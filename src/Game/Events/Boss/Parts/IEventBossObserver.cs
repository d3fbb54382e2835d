namespace Lumo;

/// <summary>A part of the boss's page.</summary>
public interface IEventBossObserver
{
    /// <summary>Redraws the part.</summary>
    void UpdateByEventData(EventDataBoss data);
}
