namespace Lumo;

/// <summary>The reward for a completed line of the bingo card.</summary>
public sealed class BingoBonusDialog : BaseDialog
{
    public Label BingoClearNum { get; set; } = null!;
    public RewardLine Bonus { get; set; } = null!;
    public SceneObject[] Effects { get; set; } = [];

    public void Init(UserBingoData.BingoBonus bonus)
    {
        BingoClearNum.Text = $"{bonus.BingoNum}";
        var icon = ResourceManager.Inst.GetIcon(bonus.ObjectType, bonus.ObjectID, ResourceManager.Size.L);
        Bonus.Show(icon, $" x {bonus.ObjectAmount}");
        HomeManager.Inst?.HeaderController.UpdateMailNum();
        SoundManager.Inst.PlaySE(AppDefine.SE.MISSION_CLEAR);
        Array.ForEach(Effects, static effect => effect.Show());
    }
}
