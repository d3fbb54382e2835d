namespace Lumo;

/// <summary>The stamp card of a campaign.</summary>
public sealed class SpecialLoginBonusDialog : BaseDialog
{
    public const string Path = "Screens/LoginBonus/SpecialLoginBonusDialog";

    public IEnumerator<Wait> Init(bool isOpenedByButton) => NotBuilt.Steps();

    /// <summary>Reveals tomorrow's reward; false while today's stamp is still on its way.</summary>
    public bool OnChangeBottomMessage(bool isOpenedByButton)
    {
        NotBuilt.Warn();
        return true;
    }
}
