using static Lumo.MoneyKpiData;

namespace Lumo;

public sealed partial class DataAdapter
{
    /// <summary>Takes the balance of opals that a reply brings, and tells the analytics why it has changed.</summary>
    /// <returns>Whether there was one.</returns>
    internal bool TakeOpals(DBResult result, L_MRSN_CODE reason, string detail = "") =>
        TakeOpals(result.GetRecord<UserFirstCoinData>("USER_FIRST_COIN"), reason, detail);

    internal bool TakeOpals(UserFirstCoinData? balance, L_MRSN_CODE reason, string detail = "")
    {
        if (balance is null)
            return false;
        (var before, UserFirstCoin) = (UserFirstCoin, balance);
        var record = new MoneyKpiData();
        record.SetDataForFirstCoin(before, reason, detail);
        record.Send();
        return true;
    }

    /// <summary>The same for coins.</summary>
    internal bool TakeCoins(DBResult result, L_MRSN_CODE reason, string detail = "") =>
        TakeCoins(result.GetRecord<UserSecondCoinData>("USER_SECOND_COIN"), reason, detail);

    internal bool TakeCoins(UserSecondCoinData? balance, L_MRSN_CODE reason, string detail = "")
    {
        if (balance is null)
            return false;
        (var before, UserSecondCoin) = (UserSecondCoin, balance);
        var record = new MoneyKpiData();
        record.SetDataForSecondCoin(before, reason, detail);
        record.Send();
        return true;
    }
}
