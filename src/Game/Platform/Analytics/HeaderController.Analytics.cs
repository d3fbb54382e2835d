using static Lumo.MoneyKpiData;

namespace Lumo;

public sealed partial class HeaderController
{
    public void SendKpiDataForAP(int pointChange, L_MRSN_CODE reasonCode)
    {
        MoneyKpiData.SendAP(pointChange, reasonCode);
        new UserInfoKpiData().Send();
    }

    private partial void TellOfHearts(int change) =>
        SendKpiDataForAP(change, change < 0 ? L_MRSN_CODE.U_GAME_PLAY : L_MRSN_CODE.G_AUTO_REGENERATION);
}
