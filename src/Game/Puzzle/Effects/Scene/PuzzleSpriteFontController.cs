using System.Numerics;

namespace Lumo;

/// <summary>
/// A centred text of the play, in which one glyph may be a whole word. All digits take the first of the slots' widths,
/// so that a running number stands still; any other glyph takes the room of its picture.
/// </summary>
public sealed class PuzzleSpriteFontController : SpriteFontController
{
    bool _isNew;

    public PuzzleSpriteFontController() => Align = TextAlign.LEFT;

    /// <summary>How much of a picture's width is outline and margin, which its neighbours may cover.</summary>
    public float Overlap { get; set; }

    /// <summary>A text that is wider shrinks to this.</summary>
    public float MaxWidth { get; set; } = float.MaxValue;

    public override string Text
    {
        get => base.Text;
        set => (base.Text, _isNew) = (value, true);
    }

    /// <summary>Late, so that a text shows in the frame in which it was set, whoever set it.</summary>
    protected override void OnLateUpdate()
    {
        if (!_isNew)
            return;
        _isNew = false;
        OnUpdate();
        var count = Math.Min(Text.Length, Object.Children.Count);
        var width = 0f;
        for (var i = 0; i < count; i++)
            width += WidthAt(i);
        var x = -width / 2;
        for (var i = 0; i < count; x += WidthAt(i++))
            Object.Children[i].Place.LocalPosition = new Vector3(x + WidthAt(i) / 2, 0, 0);
        Place.LocalScale = new Vector3(width > MaxWidth ? MaxWidth / width : 1);
    }

    float WidthAt(int index) =>
        char.IsAsciiDigit(Text[index]) || Object.Children[index].Get<SpriteRenderer>()?.Sprite is not { } picture
            ? FontWidth[0]
            : picture.Area.Width - Overlap;
}
