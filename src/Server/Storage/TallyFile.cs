using Microsoft.Win32.SafeHandles;

namespace Server.Storage;

/// <summary>
/// The tally once more, outside the database. SQLite drops a damaged journal without a word; only this file tells that
/// changes are missing, and which user ids they had given out.
/// </summary>
sealed class TallyFile(string path) : IDisposable
{
    readonly SafeFileHandle _file = File.OpenHandle(path, FileMode.OpenOrCreate, FileAccess.ReadWrite);
    readonly Lock _gate = new();
    Tally _written;

    /// <summary>As on a network drive. Older bytes that come back there mustn't pass for a backup's.</summary>
    public bool MayLoseWrites { get; set; }

    /// <summary>
    /// Whether somebody else has written here since, like whoever copies a backup over the files of a running world. SQLite
    /// doesn't notice that.
    /// </summary>
    public bool IsOverwritten
    {
        get
        {
            lock (_gate)
                return !MayLoseWrites && Read() != _written;
        }
    }

    /// <summary>Zeros if the file is new or damaged.</summary>
    public Tally Read()
    {
        var bytes = new byte[Tally.Size];
        RandomAccess.Read(_file, bytes, fileOffset: 0);
        return Tally.Read(bytes) ?? default;
    }

    /// <summary>Overwrites in place, which is quick enough for every command and needs no room on the disk.</summary>
    public void Write(Tally tally)
    {
        lock (_gate)
        {
            RandomAccess.Write(_file, tally.ToBytes(), fileOffset: 0);
            _written = tally;
        }
    }

    public void FlushToDisk() => RandomAccess.FlushToDisk(_file);

    public void Dispose() => _file.Dispose();
}
