namespace Game.Tests;

/// <summary>
/// Looks at what is shown while a test runs, and counts a lasting flaw as a logged error: a text that doesn't fit, a
/// missing picture, a missing glyph.
/// </summary>
sealed class ScreenCheck
{
    /// <summary>How long a flaw may last, so that a picture has time to load.</summary>
    public const int FramesOfGrace = 10;

    /// <summary>The flaws of the last look, each with the frame in which it was first seen.</summary>
    Dictionary<(Component, string), int> _flaws = [];

    public bool HasSeenFlaws => _flaws.Count > 0;

    public void Look(List<SceneObject> shown)
    {
        var flaws = new Dictionary<(Component, string), int>();
        foreach (var component in shown.SelectMany(static thing => thing.Components))
        {
            if (!component.IsWorking || FlawOf(component) is not { } flaw)
                continue;
            var since = flaws[(component, flaw)] = _flaws.GetValueOrDefault((component, flaw), Time.FrameCount);
            if (Time.FrameCount - since >= FramesOfGrace)
                FreshStart.NoteError($"{component.Object.Path} {flaw}");
        }
        _flaws = flaws;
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
