namespace Lumo;

/// <summary>What the balloon tells: the player's team, the rule, and the time that is left.</summary>
public sealed class ShowdownDialog : BaseDialog
{
    ShowdownData? _data;
    string _timeLeftPrefix = "";
    long? _shownSeconds;

    public SceneObject SymbolRoot { get; set; } = null!;

    /// <summary>Its text in the template is a format for the team's name.</summary>
    public Label TextTeam { get; set; } = null!;
    public Label TextDetail { get; set; } = null!;

    /// <summary>Its text in the template stays before the time.</summary>
    public Label TextLeftTime { get; set; } = null!;

    public static string FormatTimeLeft(string prefix, TimeSpan left)
    {
        if (left.TotalSeconds < 1)
            return "集計中";
        var days = left.Days > 0 ? $"{left.Days}日 " : "";
        return $"{prefix}{days}{left.Hours}時間{left.Minutes:00}分{left.Seconds:00}秒";
    }

    public void SetData(ShowdownData data)
    {
        (_data, _timeLeftPrefix) = (data, TextLeftTime.Text);
        TextTeam.Text = string.Format(null, TextTeam.Text, data.NameOf(data.Team));
        TextDetail.Text = data.RuleDetail;
        SetLeftTimeText();
    }

    protected override void OnUpdate() => SetLeftTimeText();

    void SetLeftTimeText()
    {
        if (_data?.TimeLeft is not { } left || (long)left.TotalSeconds == _shownSeconds)
            return;
        _shownSeconds = (long)left.TotalSeconds;
        TextLeftTime.Text = FormatTimeLeft(_timeLeftPrefix, left);
    }
}
