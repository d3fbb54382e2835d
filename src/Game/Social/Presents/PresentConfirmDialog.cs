using System.Numerics;
using static Lumo.ResourceManager;

namespace Lumo;

/// <summary>Shows one present, and asks whether to receive it.</summary>
public sealed class PresentConfirmDialog : BaseDialog
{
    public const string PATH = "Screens/Present/Dialogs/PresentRecvConfirmDialog";

    /// <summary>How far the present moves up to make room for its bonus.</summary>
    const float BonusLift = 40;

    public RewardLine Present { get; set; } = null!;
    public Label TextConfirm { get; set; } = null!;
    public SceneObject BonusCoinPart { get; set; } = null!;

    /// <summary>Its template's text goes on from a time of day.</summary>
    public Label BonusCoinText { get; set; } = null!;

    public void SetPresentData(PresentData present)
    {
        Present.Show(Inst.GetIcon(present.ObjectType, present.ObjectID, Size.L), $"× {present.Amount:N0}");
        var isSurprise =
            present is { ObjectType: ObjectType.Character, ReasonType: PresentReasonType.CHARACTER_PRESENT };
        if (!isSurprise)
            Present.Icon.Object.Need<PrizePicture>().Show(present.ObjectType, present.ObjectID);
        if (present.ObjectType == ObjectType.Beg)
            TextConfirm.Text = "友だちにハートをあげますか？\n（お返しにハートを１つもらえます）";
        if (present.BonusEnd is { } end)
            ShowBonus(present.BonusCoin, end);
    }

    void ShowBonus(int coins, DateTime end)
    {
        Present.Place.AnchoredPosition += new Vector2(0, BonusLift);
        BonusCoinPart.Show();
        BonusCoinPart.Need<Label>("TextAmount").Text = $"x {coins}";
        BonusCoinText.Text = $"{end.Hour:00}:{end.Minute:00}{BonusCoinText.Text}";
    }
}
