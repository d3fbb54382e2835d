/*
 * Clamps and reformats the label's number on enabling and at each VerticesChanged call until
 * OnDisable unsubscribes; with the defaults, "12000" becomes "9,999".
 */
using System.Globalization;

namespace Lumo;

/// <summary>Keeps a label's number within limits, with separators between the thousands.</summary>
public sealed class TextNumberLimitter : Component
{
    Label? _text;
    string _value = "";

    public int MinimumValue { get; set; }

    public int MaximumValue { get; set; } = 9999;

    public string Format { get; set; } = "N0";

    public void NumberLimit()
    {
        const NumberStyles Number = NumberStyles.Number;
        if (_text is null || _text.Text == _value)
            return;
        // Text that doesn't parse as an int stays as it is. NumberStyles.Number accepts the
        // separators that this method writes itself.
        if (!int.TryParse(_text.Text, Number, CultureInfo.InvariantCulture, out var number))
            return;
        number = Math.Clamp(number, MinimumValue, MaximumValue);
        // _value is set before the label, so a call brought about by this change returns at the
        // comparison above.
        _text.Text = _value = number.ToString(Format, CultureInfo.InvariantCulture);
    }

    protected override void OnEnable()
    {
        _text = Get<Label>();
        NumberLimit();
        _text?.VerticesChanged += NumberLimit;
    }

    protected override void OnDisable() => _text?.VerticesChanged -= NumberLimit;
}
