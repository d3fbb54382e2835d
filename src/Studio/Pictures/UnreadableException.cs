namespace Studio.Pictures;

/// <summary>A caption is too small or too faint to be read in a window of half the size.</summary>
sealed class UnreadableException(string message) : Exception(message);
