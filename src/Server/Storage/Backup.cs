using System.Globalization;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.Logging;

namespace Server.Storage;

/// <summary>A checked copy of the players, without their stored replies, that takes a damaged database's place.</summary>
sealed class Backup(string database, ILogger log)
{
    readonly string _copy = Path.ChangeExtension(database, "copy.db");

    /// <summary>The changes that the copy holds; none while there is no sound copy.</summary>
    public long? Changes { get; private set; }

    string[] DatabaseFiles => [database, database + "-wal", database + "-shm"];

    /// <summary>Checks the database before it is opened, and replaces it if it is damaged or has lost changes.</summary>
    /// <param name="confirmed">How many changes the world is known to have had.</param>
    public void RecoverIfDamaged(long confirmed)
    {
        Changes = Inspection.Of(_copy) is { Fault: null, Tally: { } copied } ? copied.Changes : null;
        confirmed = Math.Max(confirmed, Changes ?? 0);
        var (found, fault) = Inspection.Of(database);
        if (found?.Changes < confirmed)
            fault = "its latest changes are missing, as when the journal is damaged or gone";
        var isNewWorld = confirmed == 0 && !DatabaseFiles.Append(_copy).Any(File.Exists);
        if (fault is null || isNewWorld)
            return;
        // Players that are sound and newer than the copy's are saved from the damaged file first.
        if (found?.Changes > (Changes ?? -1))
            Renew();
        Replace(fault, confirmed);
    }

    /// <summary>Copies the players as they are now. The old copy stays unless the new one has passed its check.</summary>
    public void Renew()
    {
        var draft = _copy + ".next";
        try
        {
            File.Delete(draft);
            CopyPlayers(draft);
            if (Inspection.Of(draft) is not { Fault: null, Tally: { } tally })
                throw new InvalidDataException($"{draft} has failed its check");
            Retry.WhileInUse(() => File.Move(draft, _copy, overwrite: true));
            Changes = tally.Changes;
        }
        finally
        {
            File.Delete(draft);
        }
    }

    void CopyPlayers(string path)
    {
        using var source = new Database(database, SqliteOpenMode.ReadOnly);
        using var target = new Database(path);
        source.Run("BEGIN");
        target.Run("PRAGMA journal_mode = OFF; BEGIN");
        target.CompleteTables();
        target.SaveTally(Inspection.CheckPlayers(source));
        foreach (var (userId, mid, document) in source.ReadPlayers())
            target.SavePlayer(userId, mid, document);
        target.Run("COMMIT");
    }

    void Replace(string fault, long confirmed)
    {
        var aside = PutAside(Changes is null ? [.. DatabaseFiles, _copy] : DatabaseFiles);
        var outcome = "There is no sound copy, so the world begins without players";
        if (Changes is { } kept)
        {
            WholeFile.Write(database, File.ReadAllBytes(_copy));
            outcome = $"The copy takes its place; changes lost: {Math.Max(0, confirmed - kept)}";
        }
        log.LogError(
            "{File} has failed its check ({Fault}) and is put aside in {Aside}. {Outcome}",
            database,
            fault,
            aside,
            outcome
        );
    }

    /// <summary>Moves those of the files that exist into a new folder, and gives that.</summary>
    string PutAside(string[] files)
    {
        var time = DateTime.Now.ToString("yyyyMMdd-HHmmss-fff", CultureInfo.InvariantCulture);
        var folder = Directory
            .CreateDirectory(Path.Combine(Path.GetDirectoryName(database)!, "damaged", time))
            .FullName;
        foreach (var file in files.Where(File.Exists))
            File.Move(file, Path.Combine(folder, Path.GetFileName(file)));
        return folder;
    }
}
