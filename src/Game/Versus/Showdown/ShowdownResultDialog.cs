namespace Lumo;

/// <summary>The winners, and below them a table of both teams' points.</summary>
public sealed class ShowdownResultDialog : BaseDialog
{
    /// <summary>Fills the table, which has to be in place by now.</summary>
    public void SetData(ShowdownResultData result)
    {
        WriteTeam("A", result.TeamAName, result.TeamARatio, result.TeamAPoint);
        WriteTeam("B", result.TeamBName, result.TeamBRatio, result.TeamBPoint);
        _window.Find("MineA")?.Active = result.Team == ShowdownTeam.TEAM_A;
        _window.Find("MineB")?.Active = result.Team == ShowdownTeam.TEAM_B;
        SoundManager.Inst.PlaySE(result.IsWon ? AppDefine.SE.HIGHSCORE : AppDefine.SE.RESULT);
    }

    void WriteTeam(string team, string name, float ratio, long points)
    {
        Write($"TextName{team}", name);
        Write($"TextRatio{team}", $"{ratio:0%}");
        Write($"TextPoint{team}", $"{points:N0}");
    }

    void Write(string label, string text) => _window.Find(label)?.Need<Label>().Text = text;
}
