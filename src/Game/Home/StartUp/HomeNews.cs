namespace Lumo;

/// <summary>What "Home/index" tells only the start-up, for its popups.</summary>
sealed class HomeNews
{
    public LoginBonusData? LoginBonus { get; private set; }
    public ShowdownData? Showdown { get; private set; }
    public ShowdownResultData? ShowdownResult { get; private set; }

    public void Take(DBResult? result)
    {
        if (result is null)
            return;
        if (result.GetValue("LOGIN_BONUS_ID", 0) > 0)
            LoginBonus = new LoginBonusData().SetData(result);
        Showdown = result.GetRecord<ShowdownData>("SHOWDOWN");
        ShowdownResult = result.GetRecord<ShowdownResultData>("SHOWDOWN_RESULT");
    }
}
