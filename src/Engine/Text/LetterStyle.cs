using System.Globalization;

namespace Engine;

/// <summary>How letters look from some point of a text on.</summary>
/// <param name="Color">A colour of their own instead of the whole text's.</param>
/// <param name="Link">The address behind them.</param>
readonly record struct LetterStyle(float Size, bool Bold, bool Italic, Color? Color = null, string? Link = null)
{
    /// <summary>The style behind an opening tag, or none if it is no tag at all.</summary>
    public LetterStyle? With(ReadOnlySpan<char> tag)
    {
        var equals = tag.IndexOf('=');
        var name = equals < 0 ? tag : tag[..equals];
        var value = equals < 0 ? default : tag[(equals + 1)..];
        return name switch
        {
            "b" => this with { Bold = true },
            "i" => this with { Italic = true },
            "size" when float.TryParse(value, CultureInfo.InvariantCulture, out var size) && size > 0 => this with
            {
                Size = size,
            },
            "color" when Engine.Color.TryParse(value.ToString(), out var color) => this with { Color = color },
            "link" => this with { Link = value.ToString() },
            _ => null,
        };
    }
}
