using Microsoft.Data.Sqlite;
using Microsoft.Extensions.Logging;

namespace Server.Storage;

/// <summary>
/// Players and their last replies. Transactions run one at a time. What one commits survives a kill of the process
/// at once, and a power cut a second later. A database that is found damaged at the start is replaced by its
/// <see cref="Backup"/>.
/// </summary>
public sealed class PlayerStore : IDisposable
{
    const int KeptReplies = 32;

    /// <summary>Lower ids belong to simulated friends.</summary>
    public const int FirstUserId = 100_001;

    const string Settings = "PRAGMA journal_mode = WAL; PRAGMA synchronous = NORMAL; PRAGMA wal_autocheckpoint = 0";

    readonly Database _database;
    readonly TallyFile _tallyFile;
    readonly Upkeep _upkeep;
    readonly SemaphoreSlim _oneAtATime = new(1);
    long _changes;
    int _lastUserId;

    /// <param name="clock">Paces the <see cref="Upkeep"/>; the machine's own unless a test brings one.</param>
    public PlayerStore(string path, ILogger log, TimeProvider? clock = null)
    {
        var backup = new Backup(path, log);
        _tallyFile = new TallyFile(Path.ChangeExtension(path, "tally"));
        try
        {
            var confirmed = _tallyFile.Read();
            backup.RecoverIfDamaged(confirmed.Changes);
            _database = new Database(path);
            _database.Run(Settings);
            // A network drive may refuse a change after the player was told that it is saved. There, each waits for the disk.
            if (MayBeOnNetwork(path))
            {
                _database.Run("PRAGMA synchronous = FULL");
                _tallyFile.MayLoseWrites = true;
            }
            _database.CompleteTables();
            // SQLite opens a file that it may not write all the same, and says so only at the first change.
            _database.Run("DELETE FROM tally WHERE false");
            (_changes, _lastUserId) = _database.ReadTally();
            _lastUserId = Math.Max(_lastUserId, confirmed.LastUserId);
            _tallyFile.Write(new Tally(_changes, _lastUserId));
        }
        catch (SqliteException error)
        {
            _database?.Dispose();
            _tallyFile.Dispose();
            if (SqliteErrors.IsDenied(error))
                throw new UnauthorizedAccessException($"{path} or its journal can't be written.", error);
            var reason = SqliteErrors.IsFullDisk(error) ? "the disk is full" : error.Message;
            throw new InvalidDataException($"{path}: {reason}", error);
        }
        _upkeep = new Upkeep(path, this, backup, log, clock ?? TimeProvider.System);
    }

    /// <summary>How many transactions have changed something since the world began.</summary>
    internal long Changes => Volatile.Read(ref _changes);

    /// <summary>Whether a backup or a cloud service has put its own files here. From then on, nothing is saved.</summary>
    internal bool IsReplaced => _database.HasMoved || _tallyFile.IsOverwritten;

    public async Task<Transaction> BeginTransaction()
    {
        await _oneAtATime.WaitAsync();
        try
        {
            if (IsReplaced)
                throw SqliteErrors.Replaced();
            _database.Run("BEGIN IMMEDIATE");
            return new Transaction(this);
        }
        catch
        {
            _oneAtATime.Release();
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

    public List<(int UserId, string Mid, byte[] Document)> ReadAll() => [.. _database.ReadPlayers()];

    /// <summary>An id that nobody has had, not even a player who was erased, or lost with a damaged database.</summary>
    public int NewUserId()
    {
        _lastUserId = Math.Max(_lastUserId + 1, FirstUserId);
        _tallyFile.Write(new Tally(_changes, _lastUserId));
        _tallyFile.FlushToDisk();
        return _lastUserId;
    }

    public void Save(int userId, string mid, byte[] document)
    {
        _lastUserId = Math.Max(_lastUserId, userId);
        _database.SavePlayer(userId, mid, document);
    }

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
        _upkeep.Dispose();
        _database.Dispose();
        _tallyFile.Dispose();
        _oneAtATime.Dispose();
    }

    /// <summary>
    /// Merges what is left of the journal into the database, between two transactions. If another database was copied over
    /// this one, the rest is dropped.
    /// </summary>
    internal void EmptyJournal()
    {
        _oneAtATime.Wait();
        try
        {
            if (_tallyFile.IsOverwritten)
                _database.DropJournal(new Tally(_changes, _lastUserId));
            else
                _database.Run("PRAGMA wal_checkpoint(TRUNCATE)");
        }
        finally
        {
            _oneAtATime.Release();
        }
    }

    /// <summary>.NET doesn't know the type of a drive that a program mounts, such as sshfs.</summary>
    static bool MayBeOnNetwork(string path)
    {
        path = Path.GetFullPath(path);
        return path.StartsWith(@"\\", StringComparison.Ordinal)
            || new DriveInfo(path).DriveType is DriveType.Network or DriveType.Unknown;
    }

    Account? FindBy(string query, object key)
    {
        using var rows = _database.Rows(query, key);
        return rows.Read() ? new Account(rows.GetInt32(0), rows.GetInt64(1), rows.GetFieldValue<byte[]>(2)) : null;
    }

    static long Place(int userId, long reply) => (long)userId * KeptReplies + reply % KeptReplies;

    /// <summary>The database learns of a change first: a kill in between must not look like a loss.</summary>
    void CommitChange()
    {
        var tally = new Tally(_changes + 1, _lastUserId);
        _database.SaveTally(tally);
        _database.Run("COMMIT");
        Volatile.Write(ref _changes, tally.Changes);
        _tallyFile.Write(tally);
    }

    /// <summary>Has the store for itself until it is disposed of. What it hasn't committed by then is rolled back.</summary>
    public sealed class Transaction(PlayerStore store) : IDisposable
    {
        readonly int _rowsBefore = store._database.RowsWritten;
        bool _isOpen = true;

        public void Commit()
        {
            if (store._database.RowsWritten == _rowsBefore)
                store._database.Run("COMMIT");
            else
                store.CommitChange();
            _isOpen = false;
        }

        public void Dispose()
        {
            try
            {
                if (_isOpen)
                    store._database.Run("ROLLBACK");
            }
            catch (SqliteException)
            {
                // After some errors, like that of a full disk, the transaction has been undone already.
            }
            finally
            {
                store._oneAtATime.Release();
            }
        }
    }
}
