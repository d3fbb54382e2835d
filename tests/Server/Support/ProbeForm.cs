using Server.Commands;
using Server.Features;

namespace Server.Tests;

/// <summary>Every shape of posted values that is more than a single key.</summary>
public sealed record ProbeForm(
    Provider Provider,
    long Score,
    [Posted("BOOST{0}", 2)] bool[] Boosts,
    [Posted("PIECE_CSV")] int[]? Pieces,
    [Posted("ROOM_{0}_SLOT{1}", 2, 2)] int?[][] Rooms
);
