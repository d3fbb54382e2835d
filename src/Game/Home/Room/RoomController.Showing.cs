namespace Lumo;

public sealed partial class RoomController
{
    /// <summary>Another screen has the room to itself; what arrives meanwhile stays hidden.</summary>
    bool _areObjectsClosed;

    internal static partial IEnumerable<CharacterController> LeaderAndCompanion =>
        new[] { Characters.MainCharacter, Characters.SubCharacter }.OfType<CharacterController>();

    internal partial CharacterController? FindResident(int characterID) =>
        Characters.Residents.Find(resident => resident.CharacterID == characterID);

    /// <summary>Hides gifts, sweets and banners, and sends a stranger away.</summary>
    public void CloseAllObjects()
    {
        CancelSweetsDrag();
        PlayOpenCloseSweetsAnimation(isForceClose: true);
        ShowObjects(areShown: false);
        DismissStranger();
    }

    public void OpenAllObjects() => ShowObjects(areShown: true);

    /// <summary>Clears the room for the list of characters, where leader and companion pose.</summary>
    public partial void OnCharacterSelectWindow()
    {
        StopResidents();
        foreach (var character in Characters.Residents.Concat(LeaderAndCompanion))
            character.OnCharacterSelectWindow();
    }

    public partial void OnCharacterSelectWindowEnd()
    {
        OpenAllObjects();
        foreach (var character in Characters.Residents.Concat(LeaderAndCompanion))
            character.OnCharacterSelectWindowEnd();
        foreach (var character in Characters.Residents)
            character.RestartStateTransition();
        // Models that were still loading when the scene ends would stay behind for good.
        if (!Home.IsLeaving)
            CharacterResourceManager.Inst.ResetRoomCharacterResource();
        CharacterResourceManager.Inst.DestroyRedundant3DResource();
    }

    public void OnBackToCharacterSelectWindow()
    {
        foreach (var character in LeaderAndCompanion)
            character.OnBackToSelectWindow();
    }

    public void OnGachaAnimeStart() => ShowAllCharacters(areShown: false);

    public void OnGachaAnimeEnd()
    {
        ShowAllCharacters(areShown: true);
        if (HomeManager.Inst?.GetDisplayMode() == AppDefine.DisplayMode.CHARACTER)
            OnBackToCharacterSelectWindow();
    }

    /// <summary>Leaves nothing in the room but its furniture.</summary>
    public void SetRoomCharacterUnactive()
    {
        StopResidents();
        foreach (var character in Characters.Residents)
            character.Object.Hide();
    }

    /// <param name="isFurnitureChanged">The characters come back rejoicing.</param>
    public void SetRoomCharacterActive(bool isFurnitureChanged)
    {
        OpenAllObjects();
        foreach (var character in Characters.Residents)
        {
            character.Object.Show();
            if (isFurnitureChanged)
            {
                character.RestartStateTransitionWithSpecifcState(CharacterController.State.JOY);
                character.Rotation = 0;
            }
            else
                character.RestartStateTransition();
        }
    }

    static void ShowAllCharacters(bool areShown)
    {
        Characters.Object.Active = areShown;
        CharacterResourceManager.Inst.CommonResourceRoot.Active = areShown;
    }

    void StopResidents()
    {
        CloseAllObjects();
        Characters.IsRotateDancing = false;
        foreach (var character in Characters.Residents)
            character.StopStateTransition();
    }

    void ShowObjects(bool areShown)
    {
        _areObjectsClosed = !areShown;
        _mysterygiftList.ForEach(gift => gift.Active = areShown);
        ShowTray(areShown);
        if (CurrentRoomMode == RoomMode.SELF_ROOM)
            RoomEventBanner.Active = areShown && _roomEventBannerInited;
        else if (IsFriendRoom)
            FriendRoomBanner.Active = areShown;
        ShowInvitationButton(areShown && Data.User.IsPastIntro);
    }
}
