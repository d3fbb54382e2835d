namespace Lumo;

/// <summary>The room's editor, as the shop over it sees it.</summary>
public interface IRoomEditor
{
    int GetSelectedRoomID();

    /// <summary>Shows a set that has just been placed, piece by piece.</summary>
    IEnumerator<Wait> Unveil(int roomID);

    Routine Start(IEnumerator<Wait> steps);
}
