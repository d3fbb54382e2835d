namespace Server.Features;

/// <summary>The columns of a bond with a friend in the player's record.</summary>
sealed class StoredBond() : NumberRow<FriendBond>(NamedRowJson.Default.FriendBond, columns: 8)
{
    protected override long[] ToRow(FriendBond bond) =>
        [
            Number(bond.HeartSent),
            Number(bond.FirstHeartSent),
            Number(bond.Begged),
            Number(bond.CandyGiven),
            Number(bond.Stroked),
            Number(bond.GiftsSent),
            bond.GiftCount,
            bond.Intimacy,
        ];

    protected override FriendBond FromRow(ReadOnlySpan<long> row) =>
        new()
        {
            HeartSent = Time(row[0]),
            FirstHeartSent = Time(row[1]),
            Begged = Time(row[2]),
            CandyGiven = Day(row[3]),
            Stroked = Day(row[4]),
            GiftsSent = Day(row[5]),
            GiftCount = (int)row[6],
            Intimacy = (int)row[7],
        };
}
