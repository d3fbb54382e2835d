namespace Engine;

// What tests ask of every label that they come across.
public partial class Label
{
    /// <summary>Says that the text is meant to run over its rectangle, which is otherwise a flaw.</summary>
    public bool MayOverflow { get; set; }

    public override string? FindFlaw()
    {
        if (_text.Length == 0)
            return null;
        Lay();
        foreach (var letter in Flow.Letters)
        {
            if (!letter.IsLineBreak && !Fonts.HasOwnGlyph(letter.Character, letter.Style.Bold))
                return $"has no glyph for U+{letter.Character.Value:X4} in \"{_text}\"";
        }
        var room = Place.Rect;
        if (MayOverflow || Fits(room) || _cut && Flow.Width <= room.Width + 0.02f)
            return null;
        return $"overflows: \"{_text}\" needs {Flow.Width:0} × {Flow.Height:0} and has {room.Width:0} × {room.Height:0}";
    }
}
