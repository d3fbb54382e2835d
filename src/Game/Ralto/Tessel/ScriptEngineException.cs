namespace Tamrin.Ralto.Tessel;

/// <summary>A scenario's command can't be carried out as it is written.</summary>
public sealed class ScriptEngineException(string? message = null, Exception? inner = null) : Exception(message, inner);
