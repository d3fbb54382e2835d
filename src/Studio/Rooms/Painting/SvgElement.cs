/*
 * Wraps an XML element together with its file name, so that whatever is malformed ends as a
 * MistakeException that names the place. Read parses the text and checks all attribute names up
 * front; Children and Find then wrap further elements of the same tree on demand. The typed
 * readers share Words, ToNumber and ToColour, and report through Wrong.
 */
using System.Globalization;
using System.Xml;
using System.Xml.Linq;
using SkiaSharp;
using Studio.Building;

namespace Studio.Rooms.Painting;

/// <summary>An element of a furniture drawing. What is wrong with it is reported with file and line.</summary>
sealed class SvgElement(string file, XElement element)
{
    /// <summary>
    /// A new attribute must be added here before a drawing may use it. xmlns is listed because LINQ
    /// to XML counts namespace declarations as attributes.
    /// </summary>
    static readonly HashSet<string> Attributes =
    [
        .. "xmlns viewBox id href d x y width height cx cy r rx ry font-size transform".Split(' '),
        .. "class fill to stroke stroke-width stroke-dasharray opacity blur line".Split(' '),
        .. "join repeat mirror along scatter attach clock".Split(' '),
    ];

    public string Name => element.Name.LocalName;

    public string Content => element.Value;

    public IEnumerable<SvgElement> Children => element.Elements().Select(child => new SvgElement(file, child));

    /// <summary>The root of a drawing.</summary>
    public static SvgElement Read(JobContext context, string file)
    {
        try
        {
            // Without SetLineInfo the elements would have no line numbers for Wrong to report.
            var root = XElement.Parse(context.ReadText(file), LoadOptions.SetLineInfo);
            foreach (var attribute in root.DescendantsAndSelf().Attributes())
            {
                // The mistake is reported at the line of the element that carries the attribute.
                if (!Attributes.Contains(attribute.Name.LocalName))
                    throw new SvgElement(file, attribute.Parent!).Wrong($"\"{attribute.Name}\" means nothing here");
            }
            return new SvgElement(file, root);
        }
        catch (XmlException e)
        {
            throw new MistakeException(new Mistake(file, e.LineNumber, e.Message));
        }
    }

    /// <summary>
    /// Searches below this element, not the element itself, and takes the first match in document
    /// order.
    /// </summary>
    public SvgElement? Find(string id) =>
        element.Descendants().FirstOrDefault(other => other.Attribute("id")?.Value == id) is { } found
            ? new SvgElement(file, found)
            : null;

    public bool Has(string attribute) => element.Attribute(attribute) is not null;

    /// <summary>
    /// A missing attribute and an empty one both give an empty text; Has tells them apart.
    /// </summary>
    public string Text(string attribute) => element.Attribute(attribute)?.Value ?? "";

    /// <summary>
    /// The fallback stands in only for a missing attribute. One that is present but empty is
    /// reported as no number.
    /// </summary>
    public float Number(string attribute, float otherwise = 0) =>
        Has(attribute) ? ToNumber(Text(attribute)) : otherwise;

    public float[] Numbers(string text) => [.. Words(text).Select(ToNumber)];

    /// <summary>
    /// Missing or blank gives null, "0 -180" and "0,-180" give the same point, and any other count
    /// of numbers is a mistake.
    /// </summary>
    public SKPoint? Point(string attribute) =>
        Numbers(Text(attribute)) switch
        {
            [] => null,
            [var x, var y] => new SKPoint(x, y),
            _ => throw Wrong($"{attribute} should look like \"0 -180\""),
        };

    /// <summary>Colours written as #rgb, #rrggbb or #rrggbbaa.</summary>
    public SKColor[] Colours(string attribute) => [.. Words(Text(attribute)).Select(ToColour)];

    /// <summary>
    /// Null means the attribute is missing, which leaves the default to the caller; an unknown name
    /// is reported with the list of valid ones.
    /// </summary>
    public T? Choice<T>(string attribute)
        where T : struct, Enum
    {
        if (!Has(attribute))
            return null;
        var choices = string.Join(", ", Enum.GetNames<T>()).ToLowerInvariant();
        return Enum.TryParse<T>(Text(attribute), ignoreCase: true, out var choice)
            ? choice
            : throw Wrong($"no {attribute} \"{Text(attribute)}\"; there are {choices}");
    }

    public SKPath ToPath(string data) => SKPath.ParseSvgPathData(data) ?? throw Wrong($"\"{data}\" is no path");

    /// <summary>
    /// Returns the exception instead of throwing it, so that callers can write throw inside an
    /// expression.
    /// </summary>
    public MistakeException Wrong(string message) =>
        new(new Mistake(file, ((IXmlLineInfo)element).LineNumber, message));

    /// <summary>
    /// Dropping empty entries makes "1, 2" two words, not three.
    /// </summary>
    static string[] Words(string text) => text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);

    /// <summary>
    /// The invariant culture keeps the point as decimal sign whatever the machine's language.
    /// </summary>
    float ToNumber(string word) =>
        float.TryParse(word, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw Wrong($"\"{word}\" is no number");

    // Skia expects the opacity first, SVG has it last.
    SKColor ToColour(string word) =>
        word.StartsWith('#') && SKColor.TryParse(word.Length == 9 ? word[7..] + word[1..7] : word, out var colour)
            ? colour
            : throw Wrong($"a colour should look like #ff8fab, not \"{word}\"");
}
