using Microsoft.Data.Sqlite;
using Microsoft.Extensions.Logging;

namespace Server.Storage;

/// <summary>
/// Once a second, brings the journal to the disk; when the store is idle or the journal long, merges it into the database
/// and renews the copy. Waits for the disk take milliseconds, so nearly all of this happens beside the commands.
/// </summary>
sealed class Upkeep : IDisposable
{
    const long LongestJournal = 32 << 20;

    readonly string _path;
    readonly PlayerStore _store;
    readonly Backup _backup;
    readonly ILogger _log;
    readonly PeriodicTimer _ticks;
    readonly Task _work;

    /// <summary>The store's changes when they were last merged, or that was tried: a failure is not repeated every second.</summary>
    long _merged = -1;

    public Upkeep(string path, PlayerStore store, Backup backup, ILogger log, TimeProvider clock)
    {
        (_path, _store, _backup, _log) = (path, store, backup, log);
        _ticks = new PeriodicTimer(TimeSpan.FromSeconds(1), clock);
        Try(Merge);
        _work = Run();
    }

    public void Dispose()
    {
        _ticks.Dispose();
        _work.Wait();
        // The files may have been replaced since.
        _merged = -1;
        Try(Merge);
    }

    async Task Run()
    {
        var seen = _store.Changes;
        while (await _ticks.WaitForNextTickAsync().ConfigureAwait(continueOnCapturedContext: false))
        {
            var isIdle = seen == _store.Changes;
            seen = _store.Changes;
            Try(isIdle ? Merge : FlushJournal);
        }
    }

    void FlushJournal()
    {
        using var journal = File.OpenHandle(_path + "-wal", FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite);
        RandomAccess.FlushToDisk(journal);
        if (RandomAccess.GetLength(journal) > LongestJournal)
            Merge();
    }

    void Merge()
    {
        if (_merged == _store.Changes)
            return;
        _merged = _store.Changes;
        if (_store.IsReplaced)
        {
            // Left where it is, the journal would be merged into the other database at the next start.
            _store.EmptyJournal();
            return;
        }
        using (var side = new Database(_path))
            side.Run("PRAGMA wal_checkpoint(PASSIVE)");
        _store.EmptyJournal();
        if (_backup.Changes != _merged)
            _backup.Renew();
    }

    void Try(Action work)
    {
        try
        {
            work();
        }
        catch (Exception error)
            when (error is SqliteException or IOException or InvalidDataException or UnauthorizedAccessException)
        {
            _log.LogError("The players could not be brought to the disk and copied: {Reason}", error.Message);
        }
    }
}
