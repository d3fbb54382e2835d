using System.Numerics;

namespace Lumo;

/// <summary>
/// A figure in candy digits, as large as its object's width allows. The digits are images, so unlike a
/// <see cref="SpriteFontController"/>'s they sort and fade with their dialog.
/// </summary>
public sealed class BigNumber : Component
{
    /// <summary>In the order of their sprites' numbers.</summary>
    const string Letters = "0123456789,";

    /// <summary>The room that a letter takes at its sprite's own size, in points.</summary>
    const float DigitWidth = 81;
    const float CommaWidth = 36;

    readonly List<Image> _slots = [];
    Sprite?[] _sprites = [];
    SceneObject _line = null!;

    /// <summary>The scale of the digits where there is room.</summary>
    public float Largest { get; set; } = 0.7f;

    /// <summary>Not negative.</summary>
    public long Value
    {
        get;
        set
        {
            field = Math.Max(value, 0);
            Write($"{field:N0}");
        }
    }

    protected override void OnCreate()
    {
        _line = new SceneObject("Digits", Object);
        _sprites = [.. Letters.Select(static (_, index) => ResourceManager.Inst.GetSprite($"ui_result_digit_{index}"))];
    }

    void Write(string text)
    {
        while (_slots.Count < text.Length)
            _slots.Add((Image)new SceneObject("Digit", _line).Add(new Image { Touchable = false }));
        var width = text.Sum(WidthOf);
        var x = -width / 2;
        foreach (var (index, slot) in _slots.Index())
        {
            slot.Enabled = index < text.Length;
            if (!slot.Enabled)
                continue;
            slot.Sprite = _sprites[Letters.IndexOf(text[index])];
            slot.SetNativeSize();
            slot.Place.AnchoredPosition = new Vector2(x + WidthOf(text[index]) / 2, 0);
            x += WidthOf(text[index]);
        }
        _line.Place.LocalScale = new Vector3(Math.Min(Largest, Place.Rect.Width / width));
    }

    static float WidthOf(char letter) => letter == ',' ? CommaWidth : DigitWidth;
}
