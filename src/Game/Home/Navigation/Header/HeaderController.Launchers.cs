namespace Lumo;

public sealed partial class HeaderController
{
    public void OnShopFirstButton() => NotBuilt.Warn();

    public void OnShopSecondButton() => NotBuilt.Warn();

    public void OnShopAPButton() => NotBuilt.Warn();

    public void OnMenuButton() => NotBuilt.Warn();

    public void OnMailButton() => NotBuilt.Warn();

    void OnBingoButton() => Home.Start(Home.ShowBingoDialog(isHomeFirstOpenToday: true));
}
