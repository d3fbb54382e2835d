using Microsoft.Data.Sqlite;
using static SQLitePCL.raw;

namespace Server.Storage;

/// <summary>What SQLite's error codes mean for a world.</summary>
static class SqliteErrors
{
    /// <summary>The journal's index could not grow, which is how a full disk shows there.</summary>
    const int IndexCannotGrow = SQLITE_IOERR | 19 << 8;

    public static bool IsFullDisk(Exception error) =>
        error
            is SqliteException { SqliteErrorCode: SQLITE_FULL }
                or SqliteException { SqliteExtendedErrorCode: IndexCannotGrow };

    /// <summary>The file or its journal is read-only or somebody else's.</summary>
    public static bool IsDenied(Exception error) =>
        error is SqliteException { SqliteErrorCode: SQLITE_READONLY or SQLITE_CANTOPEN or SQLITE_PERM };

    public static bool IsReplaced(Exception error) =>
        error is SqliteException { SqliteExtendedErrorCode: SQLITE_READONLY_DBMOVED };

    public static SqliteException Replaced() =>
        new("The players' file was moved or replaced while it was open", SQLITE_READONLY, SQLITE_READONLY_DBMOVED);

    /// <summary>The plain error is that of a table or column that isn't there.</summary>
    public static bool IsDamage(Exception error) =>
        error is SqliteException { SqliteErrorCode: SQLITE_CORRUPT or SQLITE_NOTADB or SQLITE_ERROR };
}
