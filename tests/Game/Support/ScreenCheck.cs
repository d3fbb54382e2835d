namespace Game.Tests;

/// <summary>
/// Looks at what is shown while a test runs, and counts a lasting flaw as a logged error: a text that doesn't fit, a
/// missing picture, a missing glyph.
/// </summary>
sealed class ScreenCheck
{
    /// <summary>A flaw counts when two looks in a row find it, so that a picture has time to load.</summary>
    public const int FramesBetweenLooks = 10;

    HashSet<(Component, string)> _lastFlaws = [];

    public void Look(List<SceneObject> shown)
    {
        var flaws = new HashSet<(Component, string)>();
        foreach (var component in shown.SelectMany(static thing => thing.Components))
        {
            if (!component.IsWorking || FlawOf(component) is not { } flaw)
                continue;
            flaws.Add((component, flaw));
            if (_lastFlaws.Contains((component, flaw)))
                FreshStart.NoteError($"{component.Object.Path} {flaw}");
        }
        _lastFlaws = flaws;
    }

    static string? FlawOf(Component component) =>
        component switch
        {
            SpriteFontController text => FlawOf(text),
            // A slot beyond the end of such a text is empty.
            SpriteRenderer slot when slot.Object.Parent?.Get<SpriteFontController>() is not null => null,
            Renderer renderer => renderer.FindFlaw(),
            _ => null,
        };

    static string? FlawOf(SpriteFontController text)
    {
        if (text.Text.Length > text.ExpandCount)
            return $"is cut: \"{text.Text}\" has {text.ExpandCount} slots";
        var font = text.FontBinder?.GetFontMap(text.FontName);
        return text.Text.Any(letter => letter != ' ' && font?.GetSprite(letter) is null)
            ? $"has no glyph for a letter of \"{text.Text}\""
            : null;
    }
}
