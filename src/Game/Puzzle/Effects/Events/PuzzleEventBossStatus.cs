namespace Lumo;

/// <summary>How the fight against the boss stands.</summary>
public sealed class PuzzleEventBossStatus
{
    /// <summary>What the player has dealt in this play.</summary>
    public int Damage { get; set; }
}
