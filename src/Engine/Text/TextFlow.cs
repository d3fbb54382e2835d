using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A text as letters in lines, each at its place. It is reused from text to text.</summary>
sealed class TextFlow
{
    /// <summary>The height of a line in letter sizes.</summary>
    public const float LineHeight = 1.3f;

    /// <summary>How far the baseline lies below the top of a letter's square.</summary>
    const float Ascent = 0.88f;

    /// <summary>A last line that is less full than this looks left over.</summary>
    const float LeftOver = 0.4f;

    /// <summary>A line that is at least so full ends with a phrase rather than within one.</summary>
    const float FullEnough = 0.6f;

    readonly List<Letter> _letters = [];
    readonly List<TextLine> _lines = [];
    readonly List<Vector2> _places = [];
    float _size;
    float _spacing;
    int _brokenPhrases;

    public ReadOnlySpan<Letter> Letters => CollectionsMarshal.AsSpan(_letters);

    /// <summary>Where the baseline of each visible letter begins, and behind the last one of a whole text, where it ends.</summary>
    public ReadOnlySpan<Vector2> Places => CollectionsMarshal.AsSpan(_places);

    /// <summary>Makes all letters smaller than the text says.</summary>
    public float Scale { get; private set; }

    /// <summary>The width of the longest line.</summary>
    public float Width { get; private set; }

    public float Height { get; private set; }

    bool EndsShort => _lines.Count > 1 && _lines[^1].Width < Width * LeftOver;

    public void Read(string text, LetterStyle style, bool hasTags)
    {
        _size = style.Size;
        TagReader.Read(text, style, hasTags, _letters);
    }

    /// <summary>Puts the letters into lines no wider than given, as far as words allow.</summary>
    public void Break(float width, float spacing, float scale = 1)
    {
        _lines.Clear();
        (Width, Height, _brokenPhrases) = (0, 0, 0);
        (_spacing, Scale) = (spacing, scale);
        // Allows for rounding, so that a text fits the width that was measured from it.
        width += 0.01f;
        for (var first = 0; first < _letters.Count; )
            first = AddLine(first, width);
        if (_letters.Count > 0 && _letters[^1].IsLineBreak)
            Add(_letters.Count, _letters.Count);
    }

    /// <summary>
    /// Makes the lines about as long as each other, so that no single word is left for the last one, but breaks no phrase
    /// for that.
    /// </summary>
    public void Balance()
    {
        if (_lines.Count <= 1 + _letters.Count(static letter => letter.IsLineBreak))
            return;
        var (lines, broken, height) = (_lines.Count, _brokenPhrases, Height);
        var (narrow, wide) = (Width / 2, Width);
        for (var i = 0; i < 6; i++)
        {
            var middle = (narrow + wide) / 2;
            Break(middle, _spacing, Scale);
            if (_lines.Count > lines || _brokenPhrases > broken || Width > middle + 0.02f || Height > height)
                narrow = middle;
            else
                (wide, broken) = (middle, _brokenPhrases);
        }
        Break(wide, _spacing, Scale);
    }

    /// <summary>Brings company to a last line that is left over, if somewhat shorter lines do that.</summary>
    public void FillEnd()
    {
        var (lines, broken, wide) = (_lines.Count, _brokenPhrases, Width);
        if (!EndsShort)
            return;
        for (var share = 0.95f; share > 0.6f && _lines.Count == lines; share -= 0.05f)
        {
            Break(wide * share, _spacing, Scale);
            if (!EndsShort && _lines.Count == lines && _brokenPhrases <= broken)
                return;
        }
        Break(wide, _spacing, Scale);
    }

    /// <summary>Gives every letter its place in a rectangle; on demand without the lines that don't fit its height.</summary>
    public void Arrange(Rect room, TextAnchor alignment, bool cut)
    {
        _places.Clear();
        if (_lines.Count == 0)
            Add(0, 0);
        var (count, height) = cut ? Fitting(room.Height) : (_lines.Count, Height);
        var top = room.Y + height + (room.Height - height) * (2 - (int)alignment / 3) / 2;
        var at = Vector2.Zero;
        foreach (var line in CollectionsMarshal.AsSpan(_lines)[..count])
        {
            var size = line.Size * Scale;
            var left = room.X + (room.Width - line.Width) * ((int)alignment % 3) / 2;
            at = new Vector2(left, top - (HeightOf(line) - size) / 2 - size * Ascent);
            for (var i = line.First; i < line.First + line.Count; i++)
            {
                _places.Add(at);
                at.X += WidthOf(i);
            }
            top -= HeightOf(line);
        }
        if (count == _lines.Count)
            _places.Add(at);
    }

    /// <summary>Fills a line from a letter on and answers where the next one begins.</summary>
    int AddLine(int first, float width)
    {
        var (end, at) = (first, 0f);
        var (atPhrase, atBreak, inWord) = (first, first, first);
        for (; end < _letters.Count && !_letters[end].IsLineBreak; end++)
        {
            var letter = _letters[end].Character;
            if (end > first)
            {
                var before = _letters[end - 1].Character;
                if (LineBreaks.MayBreak(before, letter))
                    atBreak = end;
                if (atBreak == end && LineBreaks.EndsPhrase(before, letter) && at >= width * FullEnough)
                    atPhrase = end;
                if (LineBreaks.MayTear(before, letter))
                    inWord = end;
            }
            at += WidthOf(end);
            if (at <= width || LineBreaks.IsSpace(letter) || Math.Max(atBreak, inWord) == first)
                continue;
            if (atPhrase == first)
                _brokenPhrases++;
            end =
                atPhrase > first ? atPhrase
                : atBreak > first ? atBreak
                : inWord;
            Add(first, end);
            return end;
        }
        // The line break itself counts as the line's last letter.
        end = Math.Min(end + 1, _letters.Count);
        Add(first, end);
        return end;
    }

    void Add(int first, int end)
    {
        var (width, used, size) = (0f, 0f, 0f);
        for (var i = first; i < end; i++)
        {
            width += WidthOf(i);
            size = MathF.Max(size, _letters[i].Size);
            if (!LineBreaks.IsSpace(_letters[i].Character))
                used = width;
        }
        if (first == end)
            size = _size;
        var line = new TextLine(first, end - first, used, size);
        _lines.Add(line);
        Width = MathF.Max(Width, used);
        Height += HeightOf(line);
    }

    /// <summary>How many lines a height holds, but at least one, and how high they are together.</summary>
    (int Count, float Height) Fitting(float room)
    {
        var (count, height) = (0, 0f);
        foreach (var line in _lines)
        {
            if (count > 0 && height + HeightOf(line) > room + 0.01f)
                break;
            (count, height) = (count + 1, height + HeightOf(line));
        }
        return (count, height);
    }

    float WidthOf(int letter) => _letters[letter].Shape.Width * _letters[letter].Size * Scale;

    float HeightOf(TextLine line) => line.Size * LineHeight * _spacing * Scale;
}
