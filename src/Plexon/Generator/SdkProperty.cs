namespace Plexon.Generator;

/// <summary>A member that the game sees as a property over one or two operations.</summary>
sealed record SdkProperty(SdkLine Line, string Type, string Name, bool IsStatic, string Getter, string? Setter = null);
