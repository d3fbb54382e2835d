using System.Security.Cryptography;

namespace Server.Features;

/// <summary>One side of a battle. All that changes here is changed by its battle, under that battle's lock.</summary>
public sealed class Seat(Battle battle, Contestant who)
{
    public Battle Battle => battle;

    public Contestant Who => who;

    /// <summary>The secret by which a socket claims the seat. Only the seat's player is told it.</summary>
    public string Token { get; } = RandomNumberGenerator.GetHexString(stringLength: 32, lowercase: true);

    public Seat Other => battle.Seats[0] == this ? battle.Seats[1] : battle.Seats[0];

    /// <summary>None while the player isn't connected, and for the server's own rival.</summary>
    internal IPeer? Peer { get; set; }

    /// <summary>The battle's ticks since the last sign of life.</summary>
    internal int SilentTicks { get; set; }

    /// <summary>How many more frames are taken just now.</summary>
    internal int Allowance { get; set; }

    internal bool IsReady { get; set; }

    /// <summary>How the side stood when it gave up or its play was over; none before that.</summary>
    internal BoardState? Final { get; set; }

    /// <summary>The side's game has said "gameover", and only from then on heeds its rival's.</summary>
    internal bool AwaitsEnd { get; set; }

    internal bool HasGivenUp => Final is { IsGiveUp: true };
}
