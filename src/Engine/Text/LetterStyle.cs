namespace Engine;

/// <summary>How letters look from some point of a text on.</summary>
readonly record struct LetterStyle(float Size, bool Bold, bool Italic, Color? Color = null)
{
    /// <summary>The style behind an opening tag, or none if it is no tag at all.</summary>
    public LetterStyle? With(ReadOnlySpan<char> tag) =>
        tag switch
        {
            "b" => this with { Bold = true },
            "i" => this with { Italic = true },
            ['s', 'i', 'z', 'e', '=', .. var size] when float.TryParse(size, out var number) && number > 0 => this with
            {
                Size = number,
            },
            ['c', 'o', 'l', 'o', 'r', '=', .. var color] when Engine.Color.TryParse(color.ToString(), out var found) =>
                this with
                {
                    Color = found,
                },
            _ => null,
        };
}
