using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A text as letters in lines. It is reused from text to text.</summary>
sealed class TextFlow
{
    /// <summary>The height of a line in letter sizes.</summary>
    public const float LineHeight = 1.3f;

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
        var (end, next) = (_letters.Count, _letters.Count);
        var (at, lastBreak) = (0f, first);
        for (var i = first; i < _letters.Count; i++)
        {
            var letter = _letters[i];
            if (letter.Character.Value == '\n')
            {
                (end, next) = (i, i + 1);
                break;
            }
            if (i > first && LineBreaks.MayBreak(_letters[i - 1].Character, letter.Character))
                lastBreak = i;
            at += letter.Width;
            if (at > width && i > first && !LineBreaks.IsSpace(letter.Character))
            {
                end = next = lastBreak > first ? lastBreak : i;
                break;
            }
        }
        Add(first, end, spacing);
        return next;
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
