using static Lumo.MoneyKpiData;

namespace Lumo;

public sealed partial class HeaderController
{
    /// <summary>Spends a heart for a play. The countdown begins when the server has told of it.</summary>
    public void UseAP()
    {
        if (User.AP < 1)
        {
            Log.Error("APが足りません");
            return;
        }
        User.AP--;
        SendKpiDataForAP(-1, L_MRSN_CODE.U_GAME_PLAY);
        _hearts[Math.Min(User.AP, HeartCount - 1)].Spend(isReplaced: User.AP >= HeartCount);
        ShowRestTime();
    }

    public void SendKpiDataForAP(int pointChange, L_MRSN_CODE reasonCode)
    {
        MoneyKpiData.SendAP(pointChange, reasonCode);
        new UserInfoKpiData().Send();
    }

    partial void TellOfDueHearts(int hearts) => SendKpiDataForAP(hearts, L_MRSN_CODE.G_AUTO_REGENERATION);
}
