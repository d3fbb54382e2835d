namespace Engine;

/// <summary>A mistake in a template, with the line where it stands.</summary>
public sealed class TemplateFault(string template, int line, string message)
    : Exception($"{template}.tmpl:{line}: {message}")
{
    public int Line { get; } = line;
}
