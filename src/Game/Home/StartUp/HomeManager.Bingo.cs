using static Lumo.AppDefine;

namespace Lumo;

public sealed partial class HomeManager
{
    /// <summary>Where the cells of the bingo card lead. Those that are missing here lead nowhere.</summary>
    static readonly Dictionary<int, Func<HomeManager, IEnumerator<Wait>>> BingoShortcuts = new()
    {
        [1] = static home => home.FooterController.OpenCharacterDialog(),
        [2] = static home => home.FooterController.OpenPuzzleSetupDialog(PuzzleSetupInfo.PuzzlePlayMode.NORMAL),
        [3] = static home => home.RankingController.Open(),
        [4] = static home => home.FooterController.OpenPuzzleSetupDialog(PuzzleSetupInfo.PuzzlePlayMode.NORMAL),
        [7] = static home => home.FooterController.OpenFurnitureTypeDialog(openShop: true),
        [9] = static home => home.FooterController.OpenGachaDialog(),
    };

    /// <summary>The last way that was taken from the bingo card; none if there has been none since the arrival.</summary>
    Routine? _bingoShortcut;

    /// <summary>Shows the bingo card if it has news.</summary>
    /// <param name="isHomeFirstOpenToday">Shows it also if no cell has been cleared.</param>
    public IEnumerator<Wait> ShowBingoDialog(bool isHomeFirstOpenToday)
    {
        yield return BingoDialog.ShowNews(FooterController.ButtonCenter, evenWithoutClear: isHomeFirstOpenToday);
    }

    public static partial bool HasBingoShortcut(int bingoMissionID) => BingoShortcuts.ContainsKey(bingoMissionID);

    public partial void TakeBingoShortcut(int bingoMissionID) =>
        _bingoShortcut = Start(OpenSpecificDialog(bingoMissionID));

    /// <summary>Leads from a cell of the bingo card to the screen where its mission is done.</summary>
    public IEnumerator<Wait> OpenSpecificDialog(int bingoMissionID)
    {
        if (!BingoShortcuts.TryGetValue(bingoMissionID, out var open))
            yield break;
        // The card also comes over the editor's shop, with the first piece that is bought there.
        yield return Start(RoomSelectDialog.KeepOpenEdit());
        // Some refusals lead to the title by themselves.
        if (SceneChanger.Inst.IsLoading)
            yield break;
        yield return Start(FooterController.CloseAllDialogs());
        yield return Start(open(this));
    }

    /// <summary>A shortcut that is taken from the card holds the other popups back until the player is in the room again.</summary>
    IEnumerator<Wait> ShowBingoOnArrival(bool evenWithoutClear)
    {
        yield return Start(ShowBingoDialog(isHomeFirstOpenToday: evenWithoutClear));
        if (_bingoShortcut is null)
            yield break;
        yield return _bingoShortcut;
        yield return Wait.Until(() => GetDisplayMode() == DisplayMode.ROOM && DialogManager.Inst.CurrentDialogNum == 0);
    }
}
