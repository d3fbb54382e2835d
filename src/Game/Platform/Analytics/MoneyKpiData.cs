namespace Lumo;

/// <summary>A change of opals, coins or hearts, told when the new balance is known.</summary>
public sealed class MoneyKpiData() : KpiDataBase(KpiEventName.MONEY)
{
    /// <summary>First currency, second currency, hearts.</summary>
    public enum L_TAG_CODE
    {
        FC = 0,
        SC = 1,
        AP = 2,
    }

    /// <summary>Why: G_ for what was gained, U_ for what was used.</summary>
    public enum L_MRSN_CODE
    {
        NO_REASON = 0,
        G_DEBUG = 1,
        G_BUY_AT_SHOP = 2,
        G_BUY_BY_1ST = 3,
        G_GAME_PLAY = 4,
        G_FIRST_USE_REWARD = 5,
        G_ATTENDANCE_REWARD = 6,
        G_REVIER_REWARD = 7,
        G_SOCIAL_REWARD = 8,
        G_LEVEL_UP_REWARD = 9,
        G_RANKING_REWARD = 10,
        G_SCORE_REWARD = 11,
        G_MISSION_REWARD = 12,
        G_EVENT_REWARD = 13,
        G_OPERATOR_REWARD = 14,
        G_AUTO_REGENERATION = 15,
        G_CHARACTER_PRESENT = 16,
        G_FRIEND_PRESENT = 17,
        G_MAILBOX_IN_BULK = 18,
        G_DEFAULT_COIN = 19,
        U_BUY_GOLD = 20,
        U_BUY_AP = 21,
        U_GAME_PLAY = 22,
        U_BUY_ITEM = 23,
        U_USE_GACHA = 24,
        U_EVOLUTION_CHARACTER = 25,
    }

    public string L_TAG { get; private set; } = "";
    public string L_MRSN { get; private set; } = "";
    public string L_MRSN_DTL { get; private set; } = "";

    /// <summary>The change of what was paid for, and of what was given.</summary>
    public int L_PMONEY_C { get; private set; }
    public int L_FMONEY_C { get; private set; }

    /// <summary>Both parts after the change.</summary>
    public int L_PMONEY_A { get; private set; }
    public int L_FMONEY_A { get; private set; }

    public static L_MRSN_CODE GetReasonCodeByPresent(PresentData present)
    {
        if (!PresentReasons.Codes.TryGetValue(present.ReasonType, out var codes))
            Log.Error("対応しない獲得理由コード: " + present.Name);
        return codes.Money;
    }

    /// <summary>Tells of a change of the hearts, which have their new number already.</summary>
    public static void SendAP(int change, L_MRSN_CODE reasonCode, string reasonDetailCode = "")
    {
        var record = new MoneyKpiData();
        record.SetDataForAP(change, reasonCode, reasonDetailCode);
        record.Send();
    }

    /// <param name="dataBefore">A copy of the balance from before the change.</param>
    public void SetDataForFirstCoin(UserFirstCoinData dataBefore, L_MRSN_CODE reasonCode, string reasonDetailCode) =>
        SetDataForCoin(dataBefore, Data.UserFirstCoin, L_TAG_CODE.FC, reasonCode, reasonDetailCode);

    /// <param name="dataBefore">A copy of the balance from before the change.</param>
    public void SetDataForSecondCoin(UserSecondCoinData dataBefore, L_MRSN_CODE reasonCode, string reasonDetailCode) =>
        SetDataForCoin(dataBefore, Data.UserSecondCoin, L_TAG_CODE.SC, reasonCode, reasonDetailCode);

    public void SetDataForAP(int APChange, L_MRSN_CODE reasonCode, string reasonDetailCode) =>
        SetDataForPoint(APChange, Data.User.AP, L_TAG_CODE.AP, reasonCode, reasonDetailCode);

    public void SetDataForPoint(
        int pointChange,
        int point,
        L_TAG_CODE tagCode,
        L_MRSN_CODE reasonCode,
        string reasonDetailCode
    ) => SetData(0, pointChange, 0, point, tagCode, reasonCode, reasonDetailCode);

    public void SetData(
        int paidCoinChange,
        int freeCoinChange,
        int paidCoin,
        int freeCoin,
        L_TAG_CODE tagCode,
        L_MRSN_CODE reasonCode,
        string reasonDetailCode
    )
    {
        (L_TAG, L_MRSN, L_MRSN_DTL) = (tagCode.ToString(), reasonCode.ToString(), reasonDetailCode);
        (L_PMONEY_C, L_FMONEY_C) = (paidCoinChange, freeCoinChange);
        (L_PMONEY_A, L_FMONEY_A) = (paidCoin, freeCoin);
    }

    public override void Clear()
    {
        (L_TAG, L_MRSN, L_MRSN_DTL) = ("", "", "");
        (L_PMONEY_C, L_FMONEY_C, L_PMONEY_A, L_FMONEY_A) = (0, 0, 0, 0);
    }

    void SetDataForCoin<T>(T before, T now, L_TAG_CODE tagCode, L_MRSN_CODE reasonCode, string reasonDetailCode)
        where T : UserCoinData<T> =>
        SetData(
            now.Paid - before.Paid,
            now.Free - before.Free,
            now.Paid,
            now.Free,
            tagCode,
            reasonCode,
            reasonDetailCode
        );
}
