using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>Reads the values that templates and other content files write as text.</summary>
public static class TextValues
{
    static readonly Dictionary<Type, Func<string, object>> Readers = new()
    {
        [typeof(string)] = static text => text,
        [typeof(bool)] = static text => text is "" or "true" || (text == "false" ? false : throw new FormatException()),
        [typeof(int)] = static text => int.Parse(text, CultureInfo.InvariantCulture),
        [typeof(float)] = static text => Number(text),
        [typeof(Vector2)] = static text =>
            Numbers(text) is [var x, var y] ? new Vector2(x, y) : throw new FormatException(),
        [typeof(Vector3)] = static text =>
            Numbers(text) switch
            {
                [var all] => new Vector3(all),
                [var x, var y] => new Vector3(x, y, 0),
                [var x, var y, var z] => new Vector3(x, y, z),
                _ => throw new FormatException(),
            },
        [typeof(Vector4)] = static text =>
            Numbers(text) is [var x, var y, var z, var w] ? new Vector4(x, y, z, w) : throw new FormatException(),
        [typeof(Color)] = static text => Color.TryParse(text, out var color) ? color : throw new FormatException(),
        [typeof(Rect)] = static text =>
            Numbers(text) is [var x, var y, var width, var height]
                ? new Rect(x, y, width, height)
                : throw new FormatException(),
        [typeof(float[])] = static text => Numbers(text),
        [typeof(int[])] = static text =>
            Array.ConvertAll(text.Split(','), part => int.Parse(part, CultureInfo.InvariantCulture)),
        [typeof(string[])] = static text => text.Split(','),
    };

    /// <summary>Reads a value of a type; things of a library go by their path. Throws FormatException with a reason.</summary>
    public static object? Read(Type type, string text, AssetLibrary library)
    {
        try
        {
            if (Readers.TryGetValue(type, out var read))
                return read(text);
            if (type.IsEnum)
                return Enum.Parse(type, text, ignoreCase: true);
        }
        catch (Exception exception) when (exception is FormatException or OverflowException or ArgumentException)
        {
            throw new FormatException($"\"{text}\" is no {type.Name}");
        }
        if (Nullable.GetUnderlyingType(type) is { } inner)
            return Read(inner, text, library);
        if (type.IsArray && AssetLibrary.CanLoad(type.GetElementType()!))
            return ReadThings(type.GetElementType()!, text, library);
        if (!AssetLibrary.CanLoad(type))
            throw new FormatException($"a {type.Name} can't be written as text");
        if (text.Length == 0)
            return null;
        return library.Load(type, text) ?? throw new FormatException($"there is no {type.Name} \"{text}\"");
    }

    public static float[] Numbers(string text) => Array.ConvertAll(text.Split(','), Number);

    static float Number(string text) => float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture);

    static Array ReadThings(Type type, string text, AssetLibrary library)
    {
        var names = text.Length == 0 ? [] : text.Split(',');
        var things = Array.CreateInstance(type, names.Length);
        for (var i = 0; i < names.Length; i++)
            things.SetValue(Read(type, names[i], library), i);
        return things;
    }
}
