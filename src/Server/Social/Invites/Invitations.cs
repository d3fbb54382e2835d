using System.ComponentModel.DataAnnotations;

namespace Server.Features;

/// <summary>Whom players can invite, and what that earns.</summary>
public sealed class Invitations
{
    /// <summary>What each invitation earns.</summary>
    [Range(1, 1_000_000)]
    public required int Coins { get; init; }

    /// <summary>Fewer than the fifty that the client allows in a day, so that no limit is ever reached.</summary>
    [MaxLength(49)]
    public required Invitee[] People { get; init; }

    /// <summary>The client has places for three.</summary>
    [MinLength(3), MaxLength(3)]
    public required InviteMilestone[] Milestones { get; init; }
}
