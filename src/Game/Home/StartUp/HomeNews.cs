namespace Lumo;

/// <summary>
/// What "Home/index" has told for the popups of an arrival. Each is taken as it is shown, so that what a way from the
/// bingo card to another scene cuts off comes at the next arrival.
/// </summary>
sealed class HomeNews
{
    /// <summary>The day's first arrival, whose popups have not all been shown.</summary>
    public bool IsNewDay { get; set; }
    public LoginBonusData? LoginBonus { get; set; }
    public ShowdownData? Showdown { get; set; }
    public ShowdownResultData? ShowdownResult { get; set; }

    public void Take(DBResult result)
    {
        IsNewDay |= result.GetValue("FIRST_LOGIN_TODAY", 0) != 0;
        if (result.GetValue("LOGIN_BONUS_ID", 0) > 0)
            LoginBonus = new LoginBonusData().SetData(result);
        Showdown = result.GetRecord<ShowdownData>("SHOWDOWN");
        ShowdownResult = result.GetRecord<ShowdownResultData>("SHOWDOWN_RESULT") ?? ShowdownResult;
    }
}
