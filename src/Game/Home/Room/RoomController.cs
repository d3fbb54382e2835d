namespace Lumo;

/// <summary>The living room: who stands where, and what a touch does.</summary>
public sealed partial class RoomController : Component { }
