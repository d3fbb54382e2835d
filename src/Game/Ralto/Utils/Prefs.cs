using System.Text;
using System.Xml.Serialization;

namespace Tamrin.Ralto.Utils;

/// <summary>Records kept between runs, each as XML text among the preferences.</summary>
public static class Prefs
{
    /// <summary>Gets ready for a kind of record beside the game, which would stand still for the first one otherwise.</summary>
    public static void Prepare<T>()
        where T : new() => Task.Run(static () => new XmlSerializer(typeof(T)).Serialize(Stream.Null, new T()));

    public static bool HasKey(string name) => Preferences.Get(name) is not null;

    public static void Save<T>(string name, T instance)
    {
        using var xml = new MemoryStream();
        new XmlSerializer(typeof(T)).Serialize(xml, instance);
        Preferences.Set(name, Encoding.UTF8.GetString(xml.GetBuffer(), 0, (int)xml.Length));
        Keep();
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
        Keep();
    }

    public static void DeleteAll()
    {
        Preferences.DeleteAll();
        Keep();
    }

    /// <summary>Gives a stored text another name, so that a record that can't be read isn't lost.</summary>
    public static void PutAside(string name)
    {
        if (Preferences.Get(name) is { } text)
            Preferences.Set(name + "_unreadable", text);
        DeleteKey(name);
    }

    /// <summary>On a device that takes nothing the game goes on all the same, and remembers until its end.</summary>
    static void Keep()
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
