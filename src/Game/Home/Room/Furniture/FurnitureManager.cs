namespace Lumo;

/// <summary>Puts a room's furniture into its slots.</summary>
public sealed class FurnitureManager : Component { }
