namespace Engine;

/// <summary>A mistake in a template or another authored file, with the line where it stands.</summary>
public sealed class TemplateFault(string file, int line, string message) : Exception($"{file}:{line}: {message}")
{
    public int Line { get; } = line;
}
