namespace Server.Features;

/// <summary>The columns of a present in the player's record.</summary>
sealed class StoredPresent() : NumberRow<Present>(NamedRowJson.Default.Present, columns: 8)
{
    protected override long[] ToRow(Present present) =>
        [
            present.Id,
            (long)present.Type,
            present.ObjectId,
            present.Amount,
            (long)present.Reason,
            Number(present.When),
            present.Friend,
            present.IsBundle.AsFlag(),
        ];

    protected override Present FromRow(ReadOnlySpan<long> row) =>
        new()
        {
            Id = (int)row[0],
            Type = (ObjectType)row[1],
            ObjectId = (int)row[2],
            Amount = (int)row[3],
            Reason = (PresentReason)row[4],
            When = Time(row[5]),
            Friend = (int)row[6],
            IsBundle = row[7] != 0,
        };
}
