namespace Lumo;

/// <summary>Tells which score was reached last week, and the coins that it has earned.</summary>
public sealed class RewardScoreDialog : BaseDialog
{
    public const string PATH = "Dialogs/RewardScoreDialog";

    /// <summary>The score is told in 万.</summary>
    const int ScoreUnit = 10_000;

    public Label Accomplishment { get; set; } = null!;
    public BigNumber Amount { get; set; } = null!;
    public SceneObject Cheer { get; set; } = null!;

    public void ChangeText(RewardScoreData reward)
    {
        Accomplishment.Text = $"スコア{reward.scoreThreshold / ScoreUnit}万点達成！";
        Amount.Value = reward.rewardAmount;
        Start(Celebrate());
    }

    IEnumerator<Wait> Celebrate()
    {
        yield return new WaitForAnimation(_animator);
        Cheer.Show();
        SoundManager.Inst.PlaySE(AppDefine.SE.MISSION_CLEAR);
    }
}
