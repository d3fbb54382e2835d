namespace Lumo;

public sealed partial class DataAdapter
{
    public bool IsFirstLoginThisWeek { get; set; }

    [ReadsHomeIndex]
    void TakeRanking(DBResult result) =>
        IsFirstLoginThisWeek =
            result.GetNestResult("RANKING_SCORE_REWARD")?.GetValue("IS_FIRST_LOGIN_THIS_WEEK", 0) == 1;
}
