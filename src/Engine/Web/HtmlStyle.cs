/*
 * Carries the look set by surrounding elements down the page as an immutable value: each step
 * returns a changed copy, so siblings don't affect one another. Within applies the element's name
 * first, then its attributes, then its style declarations, and later tags are nested inside
 * earlier ones. Changes of size, colour and weight go through Tagged, which keeps Opening and
 * Closing mirrored. HtmlBuilder puts both around each piece of text.
 */
using System.Globalization;
using AngleSharp.Dom;

namespace Engine;

/// <summary>What the elements around a piece of a page have set for it.</summary>
/// <param name="Opening">The label's tags that give text this look.</param>
/// <param name="Link">The name of what a tap calls.</param>
readonly record struct HtmlStyle(float Size, int Align, string Opening = "", string Closing = "", string? Link = null)
{
    /// <summary>Changes of letter size by element.</summary>
    static readonly Dictionary<string, float> Sizes = new()
    {
        ["h1"] = 1.5f,
        ["h2"] = 1.35f,
        ["h3"] = 1.2f,
        ["h4"] = 1.1f,
        ["big"] = 1.2f,
        ["small"] = 0.8f,
        ["sub"] = 0.7f,
        ["sup"] = 0.7f,
    };

    /// <summary>The few colours that pages call by name.</summary>
    static readonly Dictionary<string, string> ColorNames = new(StringComparer.OrdinalIgnoreCase)
    {
        ["black"] = "#000000",
        ["white"] = "#ffffff",
        ["red"] = "#ff0000",
        ["green"] = "#008000",
        ["blue"] = "#0000ff",
        ["yellow"] = "#ffff00",
        ["orange"] = "#ffa500",
        ["pink"] = "#ffc0cb",
        ["purple"] = "#800080",
        ["gray"] = "#808080",
        ["grey"] = "#808080",
    };

    /// <summary>The style within an element.</summary>
    public HtmlStyle Within(IElement element)
    {
        var name = element.LocalName;
        var style = this;
        // Factors multiply when nested: from 20, an "h1" gives 30, and a "small" inside it 24.
        if (Sizes.TryGetValue(name, out var times))
            style = style.Resized(style.Size * times);
        if (name is "b" or "strong" or "th" or "h1" or "h2" or "h3" or "h4")
            style = style.Tagged("b");
        if (name is "i" or "em")
            style = style.Tagged("i");
        if (name is "center" or "th")
            style = style with { Align = 1 };
        style = style.Aligned(element.GetAttribute("align")).Colored(element.GetAttribute("color"));
        return style.Declared(element.GetAttribute("style"));
    }

    public HtmlStyle Linked(string link) => Tagged("color", "#c41f5e").Tagged("link", link) with { Link = link };

    /// <summary>A colour as pages write it, as "#rrggbb", or none.</summary>
    public static string? ColorOf(string? text)
    {
        text = text?.Trim() ?? "";
        // Doubles each digit of the short form, so "#abc" becomes "#aabbcc".
        if (text.Length == 4 && text[0] == '#')
            text = $"#{text[1]}{text[1]}{text[2]}{text[2]}{text[3]}{text[3]}";
        return ColorNames.GetValueOrDefault(text) ?? (Color.TryParse(text, out _) ? text : null);
    }

    /// <summary>One declaration of an element's own style, such as "background-color", or none.</summary>
    public static string? Declaration(IElement element, string name) =>
        Declarations(element.GetAttribute("style")).FirstOrDefault(d => d.Name == name).Value;

    static IEnumerable<(string Name, string Value)> Declarations(string? style)
    {
        foreach (var declaration in (style ?? "").Split(';'))
        {
            // Splits at the first colon only, so a value may contain colons. A piece without one,
            // such as the rest after a final semicolon, is skipped.
            if (declaration.Split(':', 2) is [var name, var value])
                yield return (name.Trim().ToLowerInvariant(), value.Trim());
        }
    }

    HtmlStyle Declared(string? declarations)
    {
        var style = this;
        foreach (var (name, value) in Declarations(declarations))
        {
            // Each declaration works on the result of those before it, and unknown names or values
            // leave the style as it is.
            style = name switch
            {
                "color" => style.Colored(value),
                "text-align" => style.Aligned(value),
                "font-weight" when value is "bold" or "bolder" or "700" or "800" or "900" => style.Tagged("b"),
                "font-style" when value == "italic" => style.Tagged("i"),
                "font-size" => style.Resized(style.SizeOf(value)),
                _ => style,
            };
        }
        return style;
    }

    float SizeOf(string value)
    {
        // What follows the leading digits and points is the unit: with a Size of 20, "1.5em" gives
        // 30 and "50%" gives 10. A bare number, an unknown unit or a negative value keeps the
        // current size.
        var unit = value.TrimStart("0123456789.".ToCharArray());
        if (!float.TryParse(value[..^unit.Length], CultureInfo.InvariantCulture, out var number) || number <= 0)
            return Size;
        return unit switch
        {
            "px" => number,
            "em" => Size * number,
            "%" => Size * number / 100,
            _ => Size,
        };
    }

    /// <summary>
    /// Size keeps its full precision for later factors; only the tag is rounded to one decimal,
    /// with a point in any culture.
    /// </summary>
    HtmlStyle Resized(float size) =>
        (this with { Size = size }).Tagged("size", size.ToString("0.#", CultureInfo.InvariantCulture));

    HtmlStyle Colored(string? color) => ColorOf(color) is { } known ? Tagged("color", known) : this;

    /// <summary>
    /// The numbers equal the upper row of TextAnchor as Layout reads it, since HtmlBuilder casts
    /// them. Other values, such as "justify", keep the inherited side.
    /// </summary>
    HtmlStyle Aligned(string? side) =>
        side?.ToLowerInvariant() switch
        {
            "left" => this with { Align = 0 },
            "center" => this with { Align = 1 },
            "right" => this with { Align = 2 },
            _ => this,
        };

    /// <summary>
    /// Opening grows at its end and Closing at its front, so tags close in reverse order: "b" then
    /// "i" gives "&lt;b&gt;&lt;i&gt;" and "&lt;/i&gt;&lt;/b&gt;".
    /// </summary>
    HtmlStyle Tagged(string tag, string? value = null) =>
        this with
        {
            Opening = value is null ? $"{Opening}<{tag}>" : $"{Opening}<{tag}={value}>",
            Closing = $"</{tag}>{Closing}",
        };
}
