namespace Lumo;

/// <summary>
/// Shortens a name that doesn't fit its label, also when a recycled row gets another one. The dots behind it may stand out.
/// </summary>
public sealed class NameTextLayout : Component
{
    const string Dots = "...";

    Label? _text;

    /// <summary>The text as it was left here last.</summary>
    string _fitted = "";

    protected override void OnEnable() => _text = Get<Label>();

    protected override void OnLateUpdate()
    {
        if (_text is null || _text.Text == _fitted)
            return;
        if (_text.PreferredWidth > Place.Rect.Width)
            Shorten(_text);
        _fitted = _text.Text;
    }

    void Shorten(Label label)
    {
        while (label.Text.Length > 0 && label.PreferredWidth > Place.Rect.Width)
            label.Text = WithoutLast(label.Text);
        (label.Wrap, label.MayOverflow) = (false, true);
        label.Text += Dots;
    }

    /// <summary>Some letters, such as smileys, are two characters long.</summary>
    static string WithoutLast(string name) =>
        name[..^(name.Length > 1 && char.IsSurrogatePair(name, name.Length - 2) ? 2 : 1)];
}
