using Microsoft.Win32.SafeHandles;

namespace Server.Storage;

/// <summary>
/// The tally once more, outside the database. SQLite drops a damaged journal without a word; only this file tells that
/// changes are missing, and which user ids they had given out.
/// </summary>
sealed class TallyFile(string path) : IDisposable
{
    readonly SafeFileHandle _file = File.OpenHandle(path, FileMode.OpenOrCreate, FileAccess.ReadWrite);

    /// <summary>Zeros if the file is new or damaged.</summary>
    public Tally Read()
    {
        var bytes = new byte[Tally.Size];
        RandomAccess.Read(_file, bytes, fileOffset: 0);
        return Tally.Read(bytes) ?? default;
    }

    /// <summary>Overwrites in place, which is quick enough for every command and needs no room on the disk.</summary>
    public void Write(Tally tally) => RandomAccess.Write(_file, tally.ToBytes(), fileOffset: 0);

    public void FlushToDisk() => RandomAccess.FlushToDisk(_file);

    public void Dispose() => _file.Dispose();
}
