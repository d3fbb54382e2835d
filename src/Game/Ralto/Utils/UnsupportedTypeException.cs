namespace Tamrin.Ralto.Utils;

/// <summary>A loader can't make this type of thing.</summary>
public sealed class UnsupportedTypeException(string? message = null, Exception? inner = null)
    : Exception(message, inner);
