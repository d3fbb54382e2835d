namespace Lumo;

public sealed partial class FooterController
{
    public void OnPlayButton() => Start(OpenPuzzleSetupDialog(PuzzleSetupInfo.PuzzlePlayMode.NORMAL));

    public void OnMissionButton() => Start(OpenMissionDialog());

    public void OnCharacterButton() => Start(OpenCharacterDialog());

    public void OnFurnitureButton() => Start(OpenFurnitureTypeDialog(openShop: false));

    public IEnumerator<Wait> OpenPuzzleSetupDialog(PuzzleSetupInfo.PuzzlePlayMode playmode, Action? callback = null) =>
        NotBuilt.Steps();

    public IEnumerator<Wait> StartPuzzleScene() => NotBuilt.Steps();

    public IEnumerator<Wait> OpenBattleSetupDialog(string defaultOpponentMID, Action? callback = null) =>
        NotBuilt.Steps();

    public IEnumerator<Wait> OpenAPIsNotEnoughDialog() => NotBuilt.Steps();

    public IEnumerator<Wait> OpenBegFriendDialog() => NotBuilt.Steps();

    public IEnumerator<Wait> OpenRankingForInviteFriendRoom() => NotBuilt.Steps();

    public IEnumerator<Wait> OpenFurnitureTypeDialog(bool openShop) => NotBuilt.Steps();

    public IEnumerator<Wait> OpenCharacterDialog() => NotBuilt.Steps();

    public IEnumerator<Wait> OpenGachaDialog() => NotBuilt.Steps();

    public IEnumerator<Wait> OpenMissionDialog() => NotBuilt.Steps();

    public IEnumerator<Wait> OpenEventDialog(int deleteDialogID) => NotBuilt.Steps();
}
