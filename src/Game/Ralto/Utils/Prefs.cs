using System.Text;
using System.Xml.Serialization;

namespace Tamrin.Ralto.Utils;

/// <summary>Records kept between runs, each as XML text among the preferences.</summary>
public static class Prefs
{
    /// <summary>Builds a type's XML serializer in the background. Its first use would otherwise stall a frame.</summary>
    public static void Prepare<T>()
        where T : new() => Background.Run(static () => new XmlSerializer(typeof(T)).Serialize(Stream.Null, new T()));

    public static bool HasKey(string name) => Preferences.Get(name) is not null;

    public static void Save<T>(string name, T instance)
    {
        using var xml = new MemoryStream();
        new XmlSerializer(typeof(T)).Serialize(xml, instance);
        Preferences.Set(name, Encoding.UTF8.GetString(xml.GetBuffer(), 0, (int)xml.Length));
        Flush();
    }

    /// <summary>The record of that name, or the kind's default if none is stored.</summary>
    /// <exception cref="InvalidOperationException">What is stored is no such record.</exception>
    public static T? Load<T>(string name) =>
        Preferences.Get(name) is { } text
            ? (T?)new XmlSerializer(typeof(T)).Deserialize(new StringReader(text))
            : default;

    public static void DeleteKey(string name)
    {
        Preferences.Delete(name);
        Flush();
    }

    public static void DeleteAll()
    {
        Preferences.DeleteAll();
        Flush();
    }

    /// <summary>Gives a stored text another name, so that a record that can't be read isn't lost.</summary>
    public static void PutAside(string name)
    {
        if (Preferences.Get(name) is { } text)
            Preferences.Set(name + "_unreadable", text);
        DeleteKey(name);
    }

    /// <summary>Writes the preferences to disk. A failure is only logged; the values stay in memory.</summary>
    static void Flush()
    {
        try
        {
            Preferences.Save();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Exception(error, "the preferences can't be kept");
        }
    }
}
