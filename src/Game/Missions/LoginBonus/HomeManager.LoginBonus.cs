using static Lumo.AppDefine;

namespace Lumo;

public sealed partial class HomeManager
{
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
        if (!Data.User.IsPastIntro || !Data.UserLoginBonusData.isGoingToShowRegularLoginBonus)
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
        if (
            !Data.User.IsPastIntro
            || !bonuses.isGoingToShowSpecialLoginBonus
            || !hasCard
            || bonuses.SpecialLoginBonusID == 0
        )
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
