namespace Lumo;

/// <summary>The week's stamp card. After its last day it begins again.</summary>
public sealed class RegularLoginBonusDialog : StampCardDialog
{
    public const string Package = "regularloginbonus_001";

    protected override UserLoginBonusData.LoginBonus? Tomorrow =>
        Bonuses.LoginBonusList.ElementAtOrDefault(Bonuses.RegularLoginBonusContinueDay)
        ?? Bonuses.LoginBonusList.FirstOrDefault();

    public void Init(bool isOpenedByButton)
    {
        Bottom = _window.GetInChildren<StampCardBottom>();
        ShowDays(Bonuses.LoginBonusList, Bonuses.RegularLoginBonusContinueDay, isOpenedByButton);
    }

    public void OnTapWindow() => OnChangeBottomMessage(isOpenedByButton: false);
}
