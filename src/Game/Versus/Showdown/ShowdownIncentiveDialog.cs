namespace Lumo;

/// <summary>What a member of the winning team gets.</summary>
public sealed class ShowdownIncentiveDialog : BaseDialog
{
    public RewardLine Incentive { get; set; } = null!;

    public void SetIncentive(ShowdownResultData result)
    {
        var icon = MissionData.GetIncentiveSprite(
            result.ObjectType,
            result.ObjectID,
            CharacterResource.SpriteType.LARGE
        );
        Incentive.Show(icon, $"× {result.Amount}");
        SoundManager.Inst.PlaySE(AppDefine.SE.MISSION_CLEAR);
    }
}
