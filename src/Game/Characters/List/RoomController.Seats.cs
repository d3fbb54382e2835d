namespace Lumo;

public sealed partial class RoomController
{
    internal static partial IEnumerable<CharacterController> LeaderAndCompanion { get; }

    /// <summary>A character that is in the room, or none.</summary>
    internal partial CharacterController? FindResident(int characterID);
}
