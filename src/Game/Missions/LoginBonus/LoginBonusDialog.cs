namespace Lumo;

/// <summary>Hands over the day's share of a pack that was bought.</summary>
public sealed class LoginBonusDialog : BaseDialog
{
    public const string PATH = "Dialogs/LoginBonusDialog";

    public RewardLine Reward { get; set; } = null!;

    public void SetLoginBonusData(LoginBonusData data)
    {
        var icon = MissionData.GetIncentiveSprite(data.ObjectType, data.ObjectID, CharacterResource.SpriteType.MIDDLE);
        Reward.Show(icon, $"× {data.Amount}");
        SoundManager.Inst.PlaySE(AppDefine.SE.GIFT_OPEN);
    }
}
