namespace Lumo;

/// <summary>
/// The beginner's bingo card: nine missions, of which the open ones lead to the screen where they are done. After a
/// command that may have cleared one, any screen calls <see cref="ShowNews"/>.
/// </summary>
public sealed partial class BingoDialog : BaseDialog
{
    public const string Package = "bingo_001";

    /// <summary>The footer's centre button, which closes the card and is away while it performs.</summary>
    FooterButton _center = null!;

    /// <summary>Row by row from the top left.</summary>
    public BingoCell[] Cells { get; set; } = [];

    /// <summary>False once the card begins to close.</summary>
    public bool Alive => !IsBeingDeleted;

    static UserBingoData Bingo => Common.Inst.Data.UserBingoData;

    /// <summary>Shows the card if a cell has been cleared, and celebrates it. The routine ends when the card has gone.</summary>
    /// <param name="center">The screen's centre button, if the screen isn't home.</param>
    /// <param name="evenWithoutClear">Shows it also if it is only due, as on the day's first arrival.</param>
    public static Routine ShowNews(FooterButton? center = null, bool evenWithoutClear = false) =>
        DialogManager.Inst.Start(Show(center ?? HomeManager.Inst?.FooterController.ButtonCenter, evenWithoutClear));

    /// <summary>Fills the cells. The one that has just been cleared still looks open, and lies before the others.</summary>
    public void Init()
    {
        foreach (var mission in Bingo.BingoList)
        {
            var (cell, isNews) = (Cells[mission.BingoID - 1], mission.BingoID == Bingo.CurrentClearBingo);
            cell.Show(mission, isStamped: mission.Clear == 1 && !isNews, ShortcutOf(mission.BingoID));
            if (isNews)
                cell.Object.SiblingIndex = int.MaxValue;
        }
        ShowFinishedLines();
        SwitchAllButton(set: true);
    }

    /// <summary>The cells lead somewhere only at home.</summary>
    public void SwitchAllButton(bool set)
    {
        foreach (var cell in Cells)
            cell.Button.Interactable = set && HomeManager.Inst is not null;
    }

    /// <summary>What a change of scene has cut off is celebrated at the next arrival.</summary>
    protected override void OnDestroy() => Bingo.IsGoingToShowBingoDialog |= Bingo.CurrentClearBingo != 0;

    static IEnumerator<Wait> Show(FooterButton? center, bool evenWithoutClear)
    {
        var isOver = Bingo.IsBingoComplete && Bingo.BingoBonusList.Count == 0;
        var isDue = Bingo.IsGoingToShowBingoDialog && (evenWithoutClear || Bingo.CurrentClearBingo != 0);
        if (!Common.Inst.Data.User.IsPastIntro || isOver || !isDue)
            yield break;
        if (center is null)
        {
            Log.Error("Bingo Error");
            yield break;
        }
        SoundManager.Inst.PreloadForScene(Sounds);
        yield return OpenFromPackage<BingoDialog>(center, AppDefine.DisplayMode.BINGO, card =>
        {
            Bingo.IsGoingToShowBingoDialog = false;
            card._center = center;
            card.Init();
            if (Bingo.CurrentClearBingo != 0)
                card.Start(card.OnOneBingoMissionClearPerfromance());
        });
    }

    /// <summary>Opens the package's dialog of that class, with "back" on the centre button, until it has gone.</summary>
    static Routine OpenFromPackage<T>(FooterButton center, AppDefine.DisplayMode? mode, Action<T> fill)
        where T : BaseDialog
    {
        var popup = new HomeDialog { Mode = mode, Center = null };
        return popup.OpenFromPackage<T>(Package, typeof(T).Name, dialog =>
        {
            popup.Set(center, FooterEntry.Back);
            fill(dialog);
        });
    }

    static Action? ShortcutOf(int bingoID) =>
        HomeManager.Inst is { } home && HomeManager.HasBingoShortcut(bingoID)
            ? () => home.TakeBingoShortcut(bingoID)
            : null;
}
