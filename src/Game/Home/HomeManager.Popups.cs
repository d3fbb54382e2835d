namespace Lumo;

public sealed partial class HomeManager
{
    public IEnumerator<Wait> OpenTutorialDialog(int howToPlayStep) => NotBuilt.Steps();

    public IEnumerator<Wait> ShowBingoDialog(bool isHomeFirstOpenToday) => NotBuilt.Steps();

    public IEnumerator<Wait> ShowSpecialLoginBonusDialog(bool isOpenedByButton) => NotBuilt.Steps();
}
