namespace Lumo;

/// <summary>The week's stamp card.</summary>
public sealed class RegularLoginBonusDialog : BaseDialog
{
    public void Init(bool isOpenedByButton) => NotBuilt.Warn();

    public IEnumerator<Wait> LoginBonusPerformance() => NotBuilt.Steps();

    /// <summary>Reveals tomorrow's reward; false while today's stamp is still on its way.</summary>
    public bool OnChangeBottomMessage(bool isOpenedByButton)
    {
        NotBuilt.Warn();
        return true;
    }
}
