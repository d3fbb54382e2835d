namespace Lumo;

/// <summary>Shows what an invitation has put into the present box.</summary>
public sealed class InviteResultDialog : BaseDialog
{
    public const string PATH = "Screens/Friend/Dialogs/InviteResultDialog";

    const string Sound = "se_invite_sent";

    public RewardLine Coins { get; set; } = null!;

    /// <summary>The reward of a milestone.</summary>
    public RewardLine Extra { get; set; } = null!;

    public static void PreloadSound() => SoundManager.Inst.PreloadForScene(Sound);

    /// <param name="present">Of the kind 0 between the milestones.</param>
    public void InitData(int coin, Prize present)
    {
        SoundManager.Inst.PlaySE(Sound);
        Coins.Show(Coins.Icon.Sprite, $"　× {coin}");
        Extra.Object.Active = present.ObjectType != 0;
        if (present.ObjectType == 0)
            Coins.Place.AnchoredPosition = Coins.Place.AnchoredPosition with { Y = 0 };
        else
            Extra.Show(
                ResourceManager.Inst.GetIcon(present.ObjectType, present.ObjectID, ResourceManager.Size.L),
                $"　× {present.Amount}"
            );
    }
}
