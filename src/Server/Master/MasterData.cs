using System.Buffers.Binary;
using System.Reflection;
using System.Security.Cryptography;
using System.Text;

namespace Server.Master;

/// <summary>
/// The tables of content/master. Each feature adds its own in a part of this class, as a public property that reads and
/// checks its file when it is first asked for. So one table can be checked against another in any order.
/// </summary>
public sealed partial class MasterData
{
    readonly string _folder;

    MasterData(string folder)
    {
        _folder = folder;
        Version = HashOfAllFiles();
    }

    /// <summary>Changes with every change of the tables; a client that brings another one has old tables.</summary>
    public int Version { get; }

    /// <summary>
    /// Reads every table, or names the file and the line of a mistake in an <see cref="InvalidDataException"/>.
    /// </summary>
    public static MasterData Read(string folder)
    {
        var master = new MasterData(folder);
        foreach (var table in typeof(MasterData).GetProperties())
            table.GetValue(master, BindingFlags.DoNotWrapExceptions, binder: null, index: null, culture: null);
        return master;
    }

    /// <summary>
    /// Reads a file, and checks the limits of its rows and that each <see cref="Reward"/> in it exists.
    /// </summary>
    MasterFile<T> Open<T>(string name)
        where T : notnull
    {
        var file = new MasterFile<T>(_folder, name);
        file.CheckAll<Reward>(Exists, ".id", "there is no such thing");
        return file;
    }

    /// <summary>The names for <see cref="Open"/> of the files in a folder of the tables.</summary>
    IEnumerable<string> FilesIn(string folder, string pattern) =>
        Directory
            .EnumerateFiles(Path.Combine(_folder, folder), pattern)
            .Select(path => $"{folder}/{Path.GetFileName(path)}");

    static SortedDictionary<int, T> ById<T>(MasterFile<T[]> file, Func<T, int> id)
    {
        var rows = new SortedDictionary<int, T>();
        foreach (var (index, row) in file.Content.Index())
            file.Check(rows.TryAdd(id(row), row), $"[{index}].id", "another row has this number");
        return rows;
    }

    int HashOfAllFiles()
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        var files = Directory.EnumerateFiles(_folder, "*", SearchOption.AllDirectories);
        foreach (var file in files.Order(StringComparer.Ordinal))
        {
            hash.AppendData(Encoding.UTF8.GetBytes(Path.GetRelativePath(_folder, file)));
            hash.AppendData(File.ReadAllBytes(file));
        }
        return BinaryPrimitives.ReadInt32LittleEndian(hash.GetHashAndReset()) & int.MaxValue;
    }
}
