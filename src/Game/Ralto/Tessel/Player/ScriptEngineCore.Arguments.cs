/*
 * Turns the words of a command into names, numbers, colours and options for the methods that carry
 * it out. GetArgsValue answers a missing word with null, so each caller decides between a default
 * and an error. What can't be read throws, and Command logs it.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Numerics;

namespace Tamrin.Ralto.Tessel;

/// <content>Reads the words of commands. The first one, with the index 0, is the command's name.</content>
public abstract partial class ScriptEngineCore
{
    protected static string? GetArgsValue(string[] args, int pos) => pos < args.Length ? args[pos] : null;

    /// <summary>The words from an index on that have the form "key=value"; all others are left out.</summary>
    protected static Dictionary<string, string> GetKeyValueParams(string[] args, int start)
    {
        var found = new Dictionary<string, string>();
        foreach (var word in args.Skip(start))
        {
            // Just one "=" may stand in a word: "a=b=c" splits into three and is left out. A key
            // given twice makes Add throw.
            if (word.Split('=') is [var key, var value])
                found.Add(key, Text2Name(value));
        }
        return found;
    }

    /// <summary>
    /// Throws rather than give an empty array, so a caller may read the first word at once.
    /// </summary>
    protected static string[] SubArgs(string[] args, int start) =>
        start < args.Length
            ? args[start..]
            : throw new ScriptEngineException("パラメータが不足しています。" + Args2Text(args));

    /// <summary>
    /// Joins the words again for expressions and logs, with a space behind the last one too.
    /// </summary>
    protected static string Args2Text(string[] args) => string.Concat(args.Select(static word => word + " "));

    /// <summary>Gives a quoted word its spaces back.</summary>
    [return: NotNullIfNotNull(nameof(name))]
    protected static string? Text2Name(string? name) => name?.Replace('\t', ' ');

    /// <summary>
    /// Upper case isn't accepted, and a missing word throws as well.
    /// </summary>
    protected static bool Text2Bool(string? text) =>
        text switch
        {
            "true" or "1" or "yes" => true,
            "false" or "0" or "no" => false,
            _ => throw new ScriptEngineException("Boolean型に変換できませんでした。" + text),
        };

    /// <summary>Reads "rrggbbaa".</summary>
    protected static Color Text2Color(string text)
    {
        // "ff8000ff" gives 255, 128, 0 and 255. All eight digits are needed, since a shorter word
        // counts as having zeros in front.
        var bits = uint.Parse(text, NumberStyles.HexNumber, CultureInfo.InvariantCulture);
        return new Color32((byte)(bits >> 24), (byte)(bits >> 16), (byte)(bits >> 8), (byte)bits);
    }

    protected float Text2Float(string text) => VariableManager.ConvertVariableAsFloat(text);

    protected int Text2Int(string text) => VariableManager.ConvertVariableAsInt(text);

    /// <summary>Reads "x,y,z".</summary>
    protected Vector3 Text2Vector3(string text) =>
        text.Split(',') is [var x, var y, var z]
            ? new Vector3(Text2Float(x), Text2Float(y), Text2Float(z))
            : throw new ScriptEngineException("3D座標に変換できませんでした。" + text);
}
