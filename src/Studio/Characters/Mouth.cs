namespace Studio.Characters;

/// <summary>A mouth as path data around the face's middle: at rest, and wide open.</summary>
public sealed record Mouth(string Name, string Rest, string Open, bool HasNose = false);
