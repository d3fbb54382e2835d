namespace Studio.Characters;

/// <summary>A light in an eye: its path data from -1 to 1, and its place and size as shares of the iris.</summary>
public sealed record Glint(string Shape, float X, float Y, float Size);
