using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A text as letters in lines. It is reused from text to text.</summary>
sealed class TextFlow
{
    /// <summary>The height of a line in letter sizes.</summary>
    public const float LineHeight = 1.3f;

    /// <summary>
    /// Japanese for children is written with blanks between the words. A line that is at least so full ends at a blank
    /// rather than within a word.
    /// </summary>
    const float FullEnough = 0.6f;

    readonly List<Letter> _letters = [];
    readonly List<TextLine> _lines = [];

    public ReadOnlySpan<Letter> Letters => CollectionsMarshal.AsSpan(_letters);

    public ReadOnlySpan<TextLine> Lines => CollectionsMarshal.AsSpan(_lines);

    /// <summary>The width of the longest line.</summary>
    public float Width { get; private set; }

    public float Height { get; private set; }

    public void Read(string text, LetterStyle style, bool hasTags) => TagReader.Read(text, style, hasTags, _letters);

    /// <summary>Puts the letters into lines no wider than given, as far as words allow.</summary>
    public void Break(float width, float spacing)
    {
        _lines.Clear();
        (Width, Height) = (0, 0);
        // A width that was itself measured from the text must hold it again.
        width += 0.01f;
        for (var first = 0; first < _letters.Count; )
            first = AddLine(first, width, spacing);
        if (_letters.Count > 0 && _letters[^1].Character.Value == '\n')
            AddLine(_letters.Count, width, spacing);
    }

    /// <summary>Fills a line from a letter on and answers where the next one begins.</summary>
    int AddLine(int first, float width, float spacing)
    {
        var end = first;
        var at = 0f;
        var (atBlank, atBreak, inWord) = (first, first, first);
        for (; end < _letters.Count && _letters[end].Character.Value != '\n'; end++)
        {
            var letter = _letters[end];
            if (end > first)
            {
                var before = _letters[end - 1].Character;
                if (LineBreaks.MayBreak(before, letter.Character))
                    atBreak = end;
                if (atBreak == end && LineBreaks.IsSpace(before) && at >= width * FullEnough)
                    atBlank = end;
                if (LineBreaks.MayTear(before, letter.Character))
                    inWord = end;
            }
            at += letter.Width;
            if (at <= width || LineBreaks.IsSpace(letter.Character) || Math.Max(atBreak, inWord) == first)
                continue;
            end =
                atBlank > first ? atBlank
                : atBreak > first ? atBreak
                : inWord;
            Add(first, end, spacing);
            return end;
        }
        Add(first, end, spacing);
        return end + 1;
    }

    void Add(int first, int end, float spacing)
    {
        var (width, used, size) = (0f, 0f, 0f);
        for (var i = first; i < end; i++)
        {
            width += _letters[i].Width;
            size = MathF.Max(size, _letters[i].Size);
            if (!LineBreaks.IsSpace(_letters[i].Character))
                used = width;
        }
        if (size == 0)
            size = _letters[Math.Min(first, _letters.Count - 1)].Size;
        _lines.Add(new TextLine(first, end - first, used, size));
        Width = MathF.Max(Width, used);
        Height += size * LineHeight * spacing;
    }
}
