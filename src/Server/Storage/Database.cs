using Microsoft.Data.Sqlite;

namespace Server.Storage;

/// <summary>A connection that prepares each statement once. Values are named $1, $2 and so on.</summary>
sealed class Database : IDisposable
{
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
    public int RowsWritten => SQLitePCL.raw.sqlite3_total_changes(_connection.Handle);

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
}
