namespace Lumo;

public sealed partial class RoomController
{
    public void CloseAllObjects() => NotBuilt.Warn();

    public void OpenAllObjects() => NotBuilt.Warn();

    public void OnCharacterSelectWindow() => NotBuilt.Warn();

    public void OnCharacterSelectWindowEnd() => NotBuilt.Warn();

    public void OnBackToCharacterSelectWindow() => NotBuilt.Warn();

    public void OnGachaAnimeStart() => NotBuilt.Warn();

    public void OnGachaAnimeEnd() => NotBuilt.Warn();

    public void SetRoomCharacterUnactive() => NotBuilt.Warn();

    public void SetRoomCharacterActive(bool isFurnitureChanged) => NotBuilt.Warn();
}
