namespace Lumo;

/// <summary>The coins that last week's best score has earned; both figures are 0 if it earned none.</summary>
public sealed class RewardScoreData : BaseData<RewardScoreData>
{
    /// <summary>The score that had to be reached.</summary>
    public int scoreThreshold { get; set; }
    public int rewardAmount { get; set; }

    public override RewardScoreData SetData(DBResult r)
    {
        scoreThreshold = r.GetValue("SCORE_THRESHOLD", 0);
        rewardAmount = r.GetValue("REWARD_AMOUNT", 0);
        return this;
    }
}
