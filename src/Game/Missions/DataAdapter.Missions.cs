namespace Lumo;

public sealed partial class DataAdapter
{
    public MissionData Mission { get; set; } = new();
    public UserBingoData UserBingoData { get; } = new();
    public UserLoginBonusData UserLoginBonusData { get; } = new();

    [ReadsHomeIndex]
    void TakeMissions(DBResult result) => Mission = result.GetRecord<MissionData>("MISSION") ?? Mission;

    [ReadsHomeIndex]
    void TakeBingo(DBResult result)
    {
        if (result.GetValue("BINGO_COMPLETE", 0) == 1)
        {
            UserBingoData.IsBingoComplete = true;
            return;
        }
        UserBingoData.BingoNetResultHandler(result, forceOpen: true);
        UserBingoData.IsGoingToShowBingoDialog = true;
    }

    [ReadsHomeIndex]
    void TakeLoginBonuses(DBResult result)
    {
        if (result.GetNestResult("ALL_LOGIN_BONUS") is { } bonuses)
            UserLoginBonusData.SetData(bonuses);
        UserLoginBonusData.isSpecialLoginBonusOpenning = result.GetValue("SPECIAL_LOGIN_BONUS_OPENNING", 0) == 1;
        UserLoginBonusData.SpecialLoginBonusID = result.GetValue("CURRENT_SPECIAL_LOGIN_BONUS_ID", 0);
    }
}
