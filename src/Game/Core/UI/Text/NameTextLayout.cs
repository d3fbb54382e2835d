namespace Lumo;

/// <summary>Shortens a name that doesn't fit its label, also when a recycled row gets another one.</summary>
public sealed class NameTextLayout : Component
{
    const string Dots = "...";

    Label? _text;

    /// <summary>The text as it was left here last, which fits.</summary>
    string _fitted = "";

    protected override void OnEnable() => _text = Get<Label>();

    protected override void OnLateUpdate()
    {
        if (_text is null || _text.Text == _fitted)
            return;
        for (var name = _text.Text; name.Length > 0 && _text.PreferredWidth > Place.Rect.Width; )
        {
            name = WithoutLast(name);
            _text.Text = name + Dots;
        }
        _fitted = _text.Text;
    }

    /// <summary>Some letters, such as smileys, are two characters long.</summary>
    static string WithoutLast(string name) =>
        name[..^(name.Length > 1 && char.IsSurrogatePair(name, name.Length - 2) ? 2 : 1)];
}
