namespace Lumo;

/// <summary>Hands over the day's share of a pack that was bought.</summary>
public sealed class LoginBonusDialog : BaseDialog
{
    public const string Path = "Dialogs/LoginBonusDialog";

    public void SetLoginBonusData(LoginBonusData data) => NotBuilt.Warn();
}
