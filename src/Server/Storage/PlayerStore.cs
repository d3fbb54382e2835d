using Microsoft.Data.Sqlite;
using Microsoft.Extensions.Logging;

namespace Server.Storage;

/// <summary>
/// Players and their last replies. One command at a time has its turn, and a turn is one transaction: what it commits
/// outlives a kill of the process, and nothing else does. The disk has it a second later.
/// </summary>
public sealed class PlayerStore : IDisposable
{
    const int KeptReplies = 32;

    /// <summary>The ids below belong to players that the server only pretends.</summary>
    const int FirstUserId = 100_001;

    const long LongestJournal = 32 << 20;

    const string Tables = """
        PRAGMA journal_mode = WAL;
        PRAGMA synchronous = NORMAL;
        PRAGMA wal_autocheckpoint = 0;
        CREATE TABLE IF NOT EXISTS player (
            user_id INTEGER PRIMARY KEY, mid TEXT NOT NULL UNIQUE, replies INTEGER NOT NULL, document BLOB NOT NULL);
        CREATE TABLE IF NOT EXISTS reply (place INTEGER PRIMARY KEY, request BLOB NOT NULL, reply BLOB NOT NULL);
        CREATE INDEX IF NOT EXISTS reply_request ON reply (request);
        """;

    readonly string _path;
    readonly ILogger _log;
    readonly Database _database;
    readonly SemaphoreSlim _turns = new(1);
    readonly PeriodicTimer _tidying = new(TimeSpan.FromSeconds(1));
    readonly Task _tidied;

    public PlayerStore(string path, ILogger log)
    {
        _log = log;
        _path = path;
        _database = Open(path);
        _tidied = TendJournal();
    }

    public async Task<Turn> TakeTurn()
    {
        await _turns.WaitAsync();
        try
        {
            _database.Run("BEGIN IMMEDIATE");
            return new Turn(this);
        }
        catch
        {
            _turns.Release();
            throw;
        }
    }

    public Account? Find(string mid) => FindBy("SELECT user_id, replies, document FROM player WHERE mid = $1", mid);

    public Account? Find(int userId) =>
        FindBy("SELECT user_id, replies, document FROM player WHERE user_id = $1", userId);

    /// <summary>The players whose documents have the latest times under a name. It reads every document.</summary>
    public List<int> UserIdsByLatest(string member, int most)
    {
        using var rows = _database.Rows(
            """
            SELECT user_id FROM player WHERE json_valid(CAST(document AS TEXT))
            ORDER BY CAST(document AS TEXT) ->> $1 DESC, user_id DESC LIMIT $2
            """,
            member,
            most
        );
        var userIds = new List<int>();
        while (rows.Read())
            userIds.Add(rows.GetInt32(0));
        return userIds;
    }

    public int NewUserId() =>
        _database.Value("SELECT max(user_id) + 1 FROM player") is long next ? (int)next : FirstUserId;

    public void Save(int userId, string mid, byte[] document) =>
        _database.Run(
            """
            INSERT INTO player VALUES ($1, $2, 0, $3)
            ON CONFLICT (user_id) DO UPDATE SET document = excluded.document
            """,
            userId,
            mid,
            document
        );

    public void Erase(int userId)
    {
        _database.Run("DELETE FROM player WHERE user_id = $1", userId);
        _database.Run(
            "DELETE FROM reply WHERE place BETWEEN $1 AND $2",
            Place(userId, 0),
            Place(userId, KeptReplies - 1)
        );
    }

    public byte[]? FindReply(byte[] request) =>
        (byte[]?)_database.Value("SELECT reply FROM reply WHERE request = $1", request);

    /// <summary>Keeps a reply in case that the client asks again; the player's oldest one makes room for it.</summary>
    public void KeepReply(Account account, byte[] request, byte[] reply)
    {
        _database.Run("UPDATE player SET replies = replies + 1 WHERE user_id = $1", account.UserId);
        _database.Run("REPLACE INTO reply VALUES ($1, $2, $3)", Place(account.UserId, account.Replies), request, reply);
    }

    public void Dispose()
    {
        _tidying.Dispose();
        _tidied.Wait();
        _database.Dispose();
        _turns.Dispose();
    }

    static Database Open(string path)
    {
        try
        {
            var database = new Database(path);
            database.Run(Tables);
            return database;
        }
        catch (SqliteException error)
        {
            throw new InvalidDataException($"{path}: {error.Message}", error);
        }
    }

    Account? FindBy(string query, object key)
    {
        using var rows = _database.Rows(query, key);
        return rows.Read() ? new Account(rows.GetInt32(0), rows.GetInt64(1), rows.GetFieldValue<byte[]>(2)) : null;
    }

    static long Place(int userId, long reply) => (long)userId * KeptReplies + reply % KeptReplies;

    /// <summary>
    /// Brings the journal to the disk, and empties it when it has grown long. Waits for the disk take milliseconds, so they
    /// happen beside the commands; only the last of a long journal takes a turn of its own.
    /// </summary>
    async Task TendJournal()
    {
        var journal = new FileInfo(_path + "-wal");
        var saved = DateTime.MinValue;
        while (await _tidying.WaitForNextTickAsync())
            try
            {
                journal.Refresh();
                if (!journal.Exists || journal.LastWriteTimeUtc == saved)
                    continue;
                saved = journal.LastWriteTimeUtc;
                if (journal.Length < LongestJournal)
                    SaveJournal(journal.FullName);
                else
                    await EmptyJournal();
            }
            catch (Exception error) when (error is SqliteException or IOException)
            {
                _log.LogError(error, "The journal of the players could not be brought to the disk");
            }
    }

    static void SaveJournal(string path)
    {
        using var journal = File.OpenHandle(path, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite);
        RandomAccess.FlushToDisk(journal);
    }

    async Task EmptyJournal()
    {
        using (var side = new Database(_path))
            side.Run("PRAGMA wal_checkpoint(PASSIVE)");
        await _turns.WaitAsync();
        try
        {
            _database.Run("PRAGMA wal_checkpoint(TRUNCATE)");
        }
        finally
        {
            _turns.Release();
        }
    }

    /// <summary>The time in which one command has the store for itself. What it doesn't commit is undone.</summary>
    public sealed class Turn(PlayerStore store) : IDisposable
    {
        bool _isOpen = true;

        public void Commit() => End("COMMIT");

        public void Dispose()
        {
            try
            {
                if (_isOpen)
                    End("ROLLBACK");
            }
            catch (SqliteException)
            {
                // After some errors, like that of a full disk, the transaction has been undone already.
            }
            finally
            {
                store._turns.Release();
            }
        }

        void End(string statement)
        {
            store._database.Run(statement);
            _isOpen = false;
        }
    }
}
