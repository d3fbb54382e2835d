using System.Text.Json;

namespace Engine;

/// <summary>
/// Texts by key that outlive the program, in one readable file. What <see cref="Save"/> has returned from is on the
/// disk. Before a file is opened they live in memory alone.
/// </summary>
public static class Preferences
{
    static readonly JsonSerializerOptions Readable = new()
    {
        WriteIndented = true,
        Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    static SortedDictionary<string, string> _texts = new(StringComparer.Ordinal);
    static string? _file;

    public static IReadOnlyCollection<string> Keys => _texts.Keys;

    public static string? Get(string key) => _texts.GetValueOrDefault(key);

    public static void Set(string key, string text) => _texts[key] = text;

    public static void Delete(string key) => _texts.Remove(key);

    public static void DeleteAll() => _texts.Clear();

    /// <summary>Puts all texts on the disk, or throws and leaves there what was.</summary>
    public static void Save()
    {
        if (_file is not null)
            WholeFile.Write(_file, JsonSerializer.SerializeToUtf8Bytes(_texts, Readable));
    }

    /// <summary>Reads a file, and from now on saves there; with none, nothing outlives the program. A damaged one is put aside, and all begins anew.</summary>
    public static void Open(string? file)
    {
        _file = file;
        _texts = new SortedDictionary<string, string>(StringComparer.Ordinal);
        if (file is null || !File.Exists(file))
            return;
        try
        {
            foreach (
                var (key, text) in JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllBytes(file))!
            )
                _texts[key] = text ?? "";
        }
        catch (Exception exception) when (exception is JsonException or NullReferenceException)
        {
            File.Move(file, file + ".damaged", overwrite: true);
            Log.Error($"The preferences in {file} are damaged; they were put aside.");
        }
    }
}
