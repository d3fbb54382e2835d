using System.Text.RegularExpressions;

namespace Tamrin.Ralto.Tessel;

/// <summary>Finds the tags in a text, such as "&lt;b>" and "&lt;/b>". A "&lt;" that no tag begins with is a letter.</summary>
static partial class RichText
{
    [GeneratedRegex("<(?<end>/?)(?<name>[^<>=]+)[^<>]*>")]
    private static partial Regex Tag { get; }

    public static string RemoveTags(string text) => Tag.Replace(text, "");

    /// <summary>The length of the tag that stands at a place of the text; 0 if there is none.</summary>
    public static int TagLength(string text, int place) =>
        Tag.Match(text, place) is { Success: true } tag && tag.Index == place ? tag.Length : 0;

    /// <summary>The tags that a text leaves open, the outermost first.</summary>
    public static string OpenTags(string text) => string.Concat(Unclosed(text).Select(static tag => tag.Value));

    /// <summary>The ends that a text's tags lack, the innermost first.</summary>
    public static string ClosingTags(string text) =>
        string.Concat(Enumerable.Reverse(Unclosed(text)).Select(static tag => $"</{NameOf(tag)}>"));

    static List<Match> Unclosed(string text)
    {
        var open = new List<Match>();
        foreach (Match tag in Tag.Matches(text))
        {
            if (tag.Groups["end"].Length == 0)
                open.Add(tag);
            else if (open.FindLastIndex(other => NameOf(other) == NameOf(tag)) is >= 0 and var last)
                open.RemoveAt(last);
        }
        return open;
    }

    static string NameOf(Match tag) => tag.Groups["name"].Value;
}
