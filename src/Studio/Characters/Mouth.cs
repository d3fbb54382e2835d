namespace Studio.Characters;

/// <summary>A mouth as path data around the face's middle: at rest, wide open, and the nose or beak over it.</summary>
public sealed record Mouth(string Name, string Rest, string Open, string Nose = "");
