using System.Text;
using System.Text.Json;
using System.Xml.Serialization;

namespace Tamrin.Ralto.Utils;

/// <summary>Records kept between runs: one file of names, each with its record as XML text.</summary>
public static class Prefs
{
    static string? _path;
    static Dictionary<string, string> _texts = [];

    /// <summary>Reads the stored records. Nothing is written until the first save.</summary>
    public static void Open(string path)
    {
        _path = path;
        _texts = File.Exists(path) ? Read(path) : [];
    }

    public static bool HasKey(string name) => _texts.ContainsKey(name);

    public static void Save<T>(string name, T instance)
    {
        using var xml = new MemoryStream();
        new XmlSerializer(typeof(T)).Serialize(xml, instance);
        _texts[name] = Encoding.UTF8.GetString(xml.GetBuffer(), 0, (int)xml.Length);
        Write();
    }

    /// <summary>The record of that name, or the kind's default if none is stored.</summary>
    /// <exception cref="InvalidOperationException">What is stored is no such record.</exception>
    public static T? Load<T>(string name) =>
        _texts.TryGetValue(name, out var text)
            ? (T?)new XmlSerializer(typeof(T)).Deserialize(new StringReader(text))
            : default;

    public static void DeleteKey(string name)
    {
        _texts.Remove(name);
        Write();
    }

    public static void DeleteAll()
    {
        _texts.Clear();
        Write();
    }

    /// <summary>Gives a stored text another name, so that a record that can't be read isn't lost.</summary>
    public static void PutAside(string name)
    {
        if (_texts.Remove(name, out var text))
            _texts[name + "_unreadable"] = text;
        Write();
    }

    static Dictionary<string, string> Read(string path)
    {
        try
        {
            return JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllBytes(path)) ?? [];
        }
        catch (JsonException error)
        {
            Log.Exception(error, $"the settings begin anew; the old ones stay in {path}.unreadable");
            File.Move(path, path + ".unreadable", overwrite: true);
            return [];
        }
    }

    static void Write()
    {
        if (_path is not null)
            WholeFile.Write(_path, JsonSerializer.SerializeToUtf8Bytes(_texts));
    }
}
