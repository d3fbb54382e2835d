namespace Lumo;

/// <summary>The winners, and below them a table of both teams' points.</summary>
public sealed class ShowdownResultDialog : BaseDialog
{
    /// <summary>The lesser share is the rest: rounded by themselves, 44.5 and 55.5 would make 101.</summary>
    public static int PercentOfA(float ratioOfA, float ratioOfB) =>
        ratioOfA > ratioOfB ? Percent(ratioOfA) : 100 - Percent(ratioOfB);

    /// <summary>Fills the table, which has to be in place by now.</summary>
    public void SetData(ShowdownResultData result)
    {
        var percentOfA = PercentOfA(result.TeamARatio, result.TeamBRatio);
        WriteTeam("A", result.TeamAName, percentOfA, result.TeamAPoint);
        WriteTeam("B", result.TeamBName, 100 - percentOfA, result.TeamBPoint);
        _window.Find("MineA")?.Active = result.Team == ShowdownTeam.TEAM_A;
        _window.Find("MineB")?.Active = result.Team == ShowdownTeam.TEAM_B;
        Write("Given", $"あなたが あつめた ポイント　{result.Point:N0}");
        SoundManager.Inst.PlaySE(result.IsWon ? AppDefine.SE.HIGHSCORE : AppDefine.SE.RESULT);
    }

    static int Percent(float ratio) => (int)MathF.Round(ratio * 100, MidpointRounding.AwayFromZero);

    void WriteTeam(string team, string name, int percent, long points)
    {
        Write($"TextName{team}", name);
        Write($"TextRatio{team}", $"{percent}%");
        Write($"TextPoint{team}", $"{points:N0}");
    }

    void Write(string label, string text) => _window.Find(label)?.Need<Label>().Text = text;
}
