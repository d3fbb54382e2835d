namespace Server.Storage;

/// <summary>The tables of a players' database, and the statements that the database and its copy have in common.</summary>
static class Tables
{
    const string Schema = """
        CREATE TABLE IF NOT EXISTS player (
            user_id INTEGER PRIMARY KEY, mid TEXT NOT NULL UNIQUE, replies INTEGER NOT NULL, document BLOB NOT NULL);
        CREATE TABLE IF NOT EXISTS reply (place INTEGER PRIMARY KEY, request BLOB NOT NULL, reply BLOB NOT NULL);
        CREATE INDEX IF NOT EXISTS reply_request ON reply (request);
        CREATE TABLE IF NOT EXISTS tally (id INTEGER PRIMARY KEY, value BLOB NOT NULL);
        """;

    /// <summary>Makes what a new database, or that of an earlier build, lacks.</summary>
    public static void CompleteTables(this Database database)
    {
        database.Run(Schema);
        if (!database.Has("player", "checksum"))
            database.AddChecksums();
    }

    public static void SavePlayer(this Database database, int userId, string mid, byte[] document) =>
        database.Run(
            """
            INSERT INTO player (user_id, mid, replies, document, checksum) VALUES ($1, $2, 0, $3, $4)
            ON CONFLICT (user_id) DO UPDATE SET document = excluded.document, checksum = excluded.checksum
            """,
            userId,
            mid,
            document,
            Checksum.OfPlayer(userId, mid, document)
        );

    /// <summary>Every player, or an <see cref="InvalidDataException"/> at the first damaged one.</summary>
    public static IEnumerable<(int UserId, string Mid, byte[] Document)> ReadPlayers(this Database database)
    {
        var checksum = database.Has("player", "checksum") ? "checksum" : "NULL";
        using var rows = database.Rows($"SELECT user_id, mid, document, {checksum}, replies FROM player");
        while (rows.Read())
        {
            if (
                (rows[0], rows[1], rows[2]) is not (long userId, string mid, byte[] document)
                || !rows.IsDBNull(3) && !rows[3].Equals(Checksum.OfPlayer((int)userId, mid, document))
            )
                throw new InvalidDataException($"the record of player {rows[0]} is damaged");
            yield return ((int)userId, mid, document);
        }
    }

    public static void SaveTally(this Database database, Tally tally) =>
        database.Run("REPLACE INTO tally VALUES (1, $1)", tally.ToBytes());

    public static Tally ReadTally(this Database database)
    {
        if (!database.Has("tally", "value") || database.Value("SELECT value FROM tally") is not { } value)
            return new Tally(Changes: 0, (int)(database.Value("SELECT max(user_id) FROM player") as long? ?? 0));
        return Tally.Read(value as byte[]) ?? throw new InvalidDataException("the tally is damaged");
    }

    /// <summary>A record without a checksum would pass any check, and its damage would go into the copy.</summary>
    static void AddChecksums(this Database database)
    {
        database.Run("SAVEPOINT checksums; ALTER TABLE player ADD COLUMN checksum INTEGER");
        foreach (var (userId, mid, document) in database.ReadPlayers().ToList())
            database.SavePlayer(userId, mid, document);
        database.Run("RELEASE checksums");
    }

    static bool Has(this Database database, string table, string column) =>
        database.Value("SELECT 1 FROM pragma_table_info($1) WHERE name = $2 COLLATE NOCASE", table, column) is not null;
}
