namespace Lumo;

/// <summary>How the fight against the boss stands.</summary>
public sealed class PuzzleEventBossStatus
{
    public int HP { get; set; }
    public int MaxHP { get; init; }

    /// <summary>What the player has dealt in this play, also beyond the boss's last point.</summary>
    public int Damage { get; set; }

    /// <summary>Seconds until the next series of hits.</summary>
    public float AttackTimeLeft { get; set; }

    /// <summary>The hits that are left of the series.</summary>
    public int AttackHits { get; set; }

    public float AttackHitTimeLeft { get; set; }
}
