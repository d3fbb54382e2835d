using Microsoft.Data.Sqlite;

namespace Server.Storage;

/// <summary>What the check of a database file has found. The check changes neither the file nor its journal.</summary>
/// <param name="Tally">None if the players can't be trusted.</param>
/// <param name="Fault">None if all is sound, the stored replies too.</param>
sealed record Inspection(Tally? Tally, string? Fault)
{
    /// <summary>Trouble that says nothing about the file, such as a full disk or a missing permission, is thrown.</summary>
    public static Inspection Of(string path)
    {
        // SQLite would take an empty file for a new database, and delete its journal.
        if (new FileInfo(path) is not { Exists: true, Length: > 0 })
            return new(Tally: null, File.Exists(path) ? "the file is empty" : "the file is missing");
        if (!IsWritableFormat(path))
            return new(Tally: null, "the file's header is damaged");
        Tally? tally = null;
        try
        {
            using var database = new Database(path, SqliteOpenMode.ReadOnly);
            tally = CheckPlayers(database);
            CheckStructure(database, "PRAGMA integrity_check");
            database.Value("SELECT place, request, reply FROM reply");
            return new(tally, Fault: null);
        }
        catch (Exception damage) when (damage is InvalidDataException || SqliteErrors.IsDamage(damage))
        {
            return new(tally, tally is null ? damage.Message : $"the stored replies are damaged: {damage.Message}");
        }
    }

    /// <summary>Gives the tally, or throws.</summary>
    public static Tally CheckPlayers(Database database)
    {
        CheckStructure(database, "PRAGMA integrity_check(player)");
        _ = database.ReadPlayers().Count();
        return database.ReadTally();
    }

    /// <summary>SQLite reads a file that claims an unknown format, and passes it, but refuses every change.</summary>
    static bool IsWritableFormat(string path)
    {
        const int PlaceInHeader = 18;
        const int NewestFormat = 2;
        using var file = File.OpenRead(path);
        file.Position = PlaceInHeader;
        return file.ReadByte() <= NewestFormat;
    }

    static void CheckStructure(Database database, string check)
    {
        if (database.Value(check) is string finding and not "ok")
            throw new InvalidDataException(finding);
    }
}
