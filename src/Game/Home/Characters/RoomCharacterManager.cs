namespace Lumo;

/// <summary>The characters that are in the room.</summary>
public sealed class RoomCharacterManager : Component { }
