namespace Tamrin.Ralto.Tessel;

/// <summary>A script names a variable that isn't there, or holds an expression that can't be read.</summary>
public sealed class ScriptVariableException(string message) : Exception(message);
