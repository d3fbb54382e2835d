namespace Lumo;

/// <summary>A line of a piece script can't be carried out as it is written.</summary>
public sealed class ScriptException(string message) : Exception(message);
