namespace Lumo;

public sealed partial class HomeManager
{
    /// <summary>Parks the room's characters, and makes the room that of an event's guest.</summary>
    public partial IEnumerator<Wait> InitEventRoom(int guestID, int[] furniture)
    {
        RankingController.InvitationButton.Hide();
        CharacterResourceManager.Inst.SaveResource();
        return InitRoom(
            RoomController.RoomMode.EVENT_ROOM,
            new() { EventCharacterID = guestID, FurnitureID = furniture }
        );
    }
}
