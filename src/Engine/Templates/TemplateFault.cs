namespace Engine;

/// <summary>A mistake in a template or another authored file, with the line where it stands.</summary>
public sealed class TemplateFault(string file, int line, string reason) : Exception($"{file}:{line}: {reason}")
{
    /// <summary>The file's path in its library, such as "Dialogs/DialogRoot.tmpl".</summary>
    public string File { get; } = file;

    public int Line { get; } = line;

    public string Reason { get; } = reason;
}
