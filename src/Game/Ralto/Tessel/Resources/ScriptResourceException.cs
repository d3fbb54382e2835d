namespace Tamrin.Ralto.Tessel;

/// <summary>A picture or sound of a scenario isn't there, or can't be had.</summary>
public sealed class ScriptResourceException(string? message = null, Exception? inner = null)
    : Exception(message, inner);
