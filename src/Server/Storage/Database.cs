using System.Runtime.InteropServices;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace Server.Storage;

/// <summary>A connection that prepares each statement once. Values are named $1, $2 and so on.</summary>
sealed class Database : IDisposable
{
    /// <summary>SQLITE_FCNTL_HAS_MOVED, which the package doesn't name.</summary>
    const int AskHasMoved = 20;

    readonly SqliteConnection _connection;
    readonly Dictionary<string, SqliteCommand> _statements = [];

    public Database(string path, SqliteOpenMode mode = SqliteOpenMode.ReadWriteCreate)
    {
        var source = new SqliteConnectionStringBuilder
        {
            DataSource = path,
            Mode = mode,
            Pooling = false,
        };
        _connection = new SqliteConnection(source.ToString());
        _connection.Open();
    }

    /// <summary>How many rows this connection has written so far, undone ones too.</summary>
    public int RowsWritten => raw.sqlite3_total_changes(_connection.Handle);

    /// <summary>
    /// Whether the file is no longer in its place, as when a backup or a cloud service has put its own there: what is
    /// written from then on is gone with this connection. Windows doesn't let that happen.
    /// </summary>
    public bool HasMoved
    {
        get
        {
            var hasMoved = 0;
            _ = sqlite3_file_control(_connection.Handle!, null, AskHasMoved, ref hasMoved);
            return hasMoved != 0;
        }
    }

    /// <summary>
    /// Leaves the file to a database that was copied over this one. The journal is emptied, unless it was copied with it.
    /// </summary>
    /// <param name="last">What the latest change has saved, by which this database's own journal is known.</param>
    public void DropJournal(Tally last)
    {
        _ = raw.sqlite3_db_config(_connection.Handle, raw.SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 1, out _);
        var journal = _connection.DataSource + "-wal";
        if (File.ReadAllBytes(journal).AsSpan().IndexOf(last.ToBytes()) >= 0)
            File.WriteAllBytes(journal, []);
    }

    /// <summary>How many rows it changed.</summary>
    public int Run(string sql, params ReadOnlySpan<object> values) => Prepare(sql, values).ExecuteNonQuery();

    /// <summary>The first value of the first row, or none.</summary>
    public object? Value(string sql, params ReadOnlySpan<object> values) => Prepare(sql, values).ExecuteScalar();

    public SqliteDataReader Rows(string sql, params ReadOnlySpan<object> values) =>
        Prepare(sql, values).ExecuteReader();

    public void Dispose()
    {
        foreach (var statement in _statements.Values)
            statement.Dispose();
        _connection.Dispose();
    }

    SqliteCommand Prepare(string sql, ReadOnlySpan<object> values)
    {
        if (!_statements.TryGetValue(sql, out var statement))
        {
            _statements[sql] = statement = _connection.CreateCommand();
            statement.CommandText = sql;
            for (var i = 1; i <= values.Length; i++)
                statement.Parameters.Add(new SqliteParameter { ParameterName = $"${i}" });
        }
        for (var i = 0; i < values.Length; i++)
            statement.Parameters[i].Value = values[i];
        return statement;
    }

    [DllImport("e_sqlite3")]
    static extern int sqlite3_file_control(sqlite3 database, string? name, int question, ref int answer);
}
