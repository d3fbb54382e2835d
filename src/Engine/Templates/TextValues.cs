using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>Reads the values that templates and other content files write as text.</summary>
public static class TextValues
{
    /// <summary>How each type of value is written, in words for whoever wrote it wrongly, and its reader.</summary>
    static readonly Dictionary<Type, (string Form, Func<string, object> Read)> Forms = new()
    {
        [typeof(string)] = ("a text", static text => text),
        [typeof(bool)] = ("true or false", static text =>
            text is "" or "true" || (text == "false" ? false : throw new FormatException())
        ),
        [typeof(int)] = ("a whole number", static text => int.Parse(text, CultureInfo.InvariantCulture)),
        [typeof(float)] = ("a number", static text => Number(text)),
        [typeof(Vector2)] = ("two numbers", static text =>
            Numbers(text) is [var x, var y] ? new Vector2(x, y) : throw new FormatException()
        ),
        [typeof(Vector3)] = ("one, two or three numbers", static text => Numbers(text) switch
            {
                [var all] => new Vector3(all),
                [var x, var y] => new Vector3(x, y, 0),
                [var x, var y, var z] => new Vector3(x, y, z),
                _ => throw new FormatException(),
            }),
        [typeof(Vector4)] = ("four numbers", static text =>
            Numbers(text) is [var x, var y, var z, var w] ? new Vector4(x, y, z, w) : throw new FormatException()
        ),
        [typeof(Color)] = ("a colour such as #ff8fab", static text => ReadColor(text)),
        [typeof(Color[])] = ("a row of colours", static text => Array.ConvertAll(text.Split(','), ReadColor)),
        [typeof(Curve)] = ("a curve such as \"0:0 out 0.2:1 1:0\"", Curve.Read),
        [typeof(Rect)] = ("four numbers", static text =>
            Numbers(text) is [var x, var y, var width, var height]
                ? new Rect(x, y, width, height)
                : throw new FormatException()
        ),
        [typeof(float[])] = ("a row of numbers", static text => Numbers(text)),
        [typeof(int[])] = ("a row of whole numbers", static text =>
            Array.ConvertAll(text.Split(','), part => int.Parse(part, CultureInfo.InvariantCulture))
        ),
        [typeof(string[])] = ("a row of texts", static text => text.Split(',')),
    };

    /// <summary>Reads a value of a type; things of a library go by their path. Throws FormatException with a reason.</summary>
    public static object? Read(Type type, string text, AssetLibrary library)
    {
        if (Forms.TryGetValue(type, out var form))
            return ReadPlain(form.Read, form.Form, text);
        if (type.IsEnum)
            return ReadPlain(
                word => Enum.Parse(type, word, ignoreCase: true),
                $"one of {string.Join(", ", Enum.GetNames(type))}",
                text
            );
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

    public static float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new FormatException($"\"{text}\" is no number");

    static Color ReadColor(string text) => Color.TryParse(text, out var color) ? color : throw new FormatException();

    static object ReadPlain(Func<string, object> read, string form, string text)
    {
        try
        {
            return read(text);
        }
        catch (Exception exception) when (exception is FormatException or OverflowException or ArgumentException)
        {
            throw new FormatException($"\"{text}\" isn't {form}");
        }
    }

    static Array ReadThings(Type type, string text, AssetLibrary library)
    {
        var names = text.Length == 0 ? [] : text.Split(',');
        var things = Array.CreateInstance(type, names.Length);
        for (var i = 0; i < names.Length; i++)
            things.SetValue(Read(type, names[i], library), i);
        return things;
    }
}
