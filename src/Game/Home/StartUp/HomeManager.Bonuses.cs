using static Lumo.AppDefine;

namespace Lumo;

public sealed partial class HomeManager
{
    /// <summary>Where each cell of the bingo card leads. The missions of the other cells have no screen.</summary>
    static readonly Dictionary<int, Func<HomeManager, IEnumerator<Wait>>> BingoShortcuts = new()
    {
        [1] = static home => home.FooterController.OpenCharacterDialog(static list => list.LeadToRelease()),
        [2] = static home => home.FooterController.OpenPuzzleSetupDialog(PuzzleSetupInfo.PuzzlePlayMode.NORMAL),
        [3] = static home => home.RankingController.Open(),
        [4] = static home => home.FooterController.OpenPuzzleSetupDialog(PuzzleSetupInfo.PuzzlePlayMode.NORMAL),
        [7] = static home => home.FooterController.OpenFurnitureTypeDialog(openShop: true),
        [9] = static home => home.FooterController.OpenGachaDialog(),
    };

    /// <summary>The last way that was taken from the bingo card; none if there has been none since the arrival.</summary>
    Routine? _bingoShortcut;

    public IEnumerator<Wait> OpenLoginBonusDialog(LoginBonusData loginBonusData)
    {
        var popup = new HomeDialog { Mode = DisplayMode.INFORMATION, ModeAfter = DisplayMode.ROOM };
        yield return popup.Open<LoginBonusDialog>(LoginBonusDialog.PATH, dialog =>
            dialog.SetLoginBonusData(loginBonusData)
        );
    }

    /// <summary>Shows the week's stamp card, if a stamp is due.</summary>
    public IEnumerator<Wait> ShowLoginBonusDialog(bool isOpenedByButton)
    {
        if (!IsPastIntro || !Data.UserLoginBonusData.isGoingToShowRegularLoginBonus)
            yield break;
        var card = NewStampCard();
        yield return card.OpenFromPackage<RegularLoginBonusDialog>(
            RegularLoginBonusDialog.Package,
            "LoginBonusDialog",
            Fill
        );
        Data.UserLoginBonusData.isGoingToShowRegularLoginBonus = false;

        void Fill(RegularLoginBonusDialog dialog)
        {
            dialog.Init(isOpenedByButton);
            if (isOpenedByButton)
                return;
            OfferTomorrow(card, dialog.OnChangeBottomMessage);
            dialog.Start(dialog.LoginBonusPerformance());
        }
    }

    /// <summary>Shows the stamp card of a campaign, unless it has ended before the player came to see the card.</summary>
    public IEnumerator<Wait> ShowSpecialLoginBonusDialog(bool isOpenedByButton)
    {
        var bonuses = Data.UserLoginBonusData;
        var hasCard = bonuses.SpecialLoginBonusContinueDay != 0 || bonuses.SpecialLoginBonusList.Count > 0;
        if (!IsPastIntro || !bonuses.isGoingToShowSpecialLoginBonus || !hasCard || bonuses.SpecialLoginBonusID == 0)
            yield break;
        var card = NewStampCard();
        yield return card.Open<SpecialLoginBonusDialog>(SpecialLoginBonusDialog.PATH, dialog =>
        {
            if (!isOpenedByButton)
                OfferTomorrow(card, dialog.OnChangeBottomMessage);
            dialog.Start(dialog.Init(isOpenedByButton));
        });
        bonuses.isGoingToShowSpecialLoginBonus = false;
    }

    /// <summary>Shows the bingo card if it has news.</summary>
    /// <param name="isHomeFirstOpenToday">Shows it also if no cell has been cleared.</param>
    public IEnumerator<Wait> ShowBingoDialog(bool isHomeFirstOpenToday)
    {
        yield return BingoDialog.ShowNews(FooterController.ButtonCenter, evenWithoutClear: isHomeFirstOpenToday);
    }

    public static bool HasBingoShortcut(int bingoMissionID) => BingoShortcuts.ContainsKey(bingoMissionID);

    public void TakeBingoShortcut(int bingoMissionID) => _bingoShortcut = Start(OpenSpecificDialog(bingoMissionID));

    /// <summary>Leads from a cell of the bingo card to the screen where its mission is done.</summary>
    public IEnumerator<Wait> OpenSpecificDialog(int bingoMissionID)
    {
        if (!BingoShortcuts.TryGetValue(bingoMissionID, out var open))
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

    static HomeDialog NewStampCard() => new() { Mode = DisplayMode.LOGINBONUS, Center = FooterEntry.Back };

    /// <summary>
    /// Puts a "next" before the card's "back", which reveals tomorrow's reward. The card shows the button when its
    /// stamp is down.
    /// </summary>
    void OfferTomorrow(HomeDialog card, Func<bool, bool> showTomorrow)
    {
        var button = FooterController.ButtonCenter;
        card.Set(button, new FooterEntry(ButtonName.CenterNext, OnNext));
        button.Object.Hide();
        card.OnClosing = button.Object.Show;

        void OnNext()
        {
            if (showTomorrow(false))
                card.Set(button, FooterEntry.Back);
        }
    }
}
