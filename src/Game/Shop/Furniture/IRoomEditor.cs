namespace Lumo;

/// <summary>The room's editor, as the shop over it sees it.</summary>
public interface IRoomEditor
{
    int GetSelectedRoomID();

    /// <summary>Shows a room whose stored layout the shop has changed, in place of what was edited there.</summary>
    void ShowRefurnishedRoom(int roomID);
}
