namespace Lumo;

/// <summary>Shortens a name that doesn't fit its label, once each time it is shown.</summary>
public sealed class NameTextLayout : Component
{
    Label? _text;
    bool _isFinished;

    protected override void OnEnable()
    {
        _text = Get<Label>();
        _isFinished = false;
    }

    protected override void OnUpdate()
    {
        if (_isFinished || _text is null || _text.Text.Length == 0)
            return;
        var width = Place.Rect.Width;
        if (_text.PreferredWidth <= width)
            return;
        while (_text.Text.Length > 0 && _text.PreferredWidth > width)
            _text.Text = WithoutLast(_text.Text);
        (_text.Wrap, _text.MayOverflow) = (false, true);
        // A name that was cut before, and is shown again, has its dots already.
        _text.Text = _text.Text.TrimEnd('.') + "...";
        _isFinished = true;
    }

    /// <summary>Some letters, such as smileys, are two characters long.</summary>
    static string WithoutLast(string name) =>
        name[..^(name.Length > 1 && char.IsSurrogatePair(name, name.Length - 2) ? 2 : 1)];
}
