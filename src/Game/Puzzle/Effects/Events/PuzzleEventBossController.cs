namespace Lumo;

/// <summary>The boss above the board.</summary>
public sealed class PuzzleEventBossController : Component
{
    public PuzzleEventBossStatus Status { get; } = new();

    /// <summary>It attacks and takes damage.</summary>
    public bool IsActive { get; set; }

    public void OnReady() => NotBuilt.Warn();
}
