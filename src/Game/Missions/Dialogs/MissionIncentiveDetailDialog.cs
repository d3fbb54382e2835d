using System.Numerics;
using static Lumo.ResourceManager;

namespace Lumo;

/// <summary>Tells what a mission's reward is.</summary>
public sealed class MissionIncentiveDetailDialog : BaseDialog
{
    const string PATH = "Screens/Mission/Dialogs/MissionIncentiveDetailDialog";

    /// <summary>Where the reward stands when there is nothing to say about it.</summary>
    static readonly Vector3 AlonePosition = new(0, -80, 0);
    const float HeightAlone = 500;

    public RewardLine Gift { get; set; } = null!;
    public SceneObject IncentivePart { get; set; } = null!;
    public SceneObject MessageBox { get; set; } = null!;
    public Label BoxTitle { get; set; } = null!;
    public Label BoxContent { get; set; } = null!;

    public static Prompt Show(MissionData.MissionIncentive reward) =>
        Prompt.Open<MissionIncentiveDetailDialog>(PATH, DialogManager.DialogType.OK, dialog =>
            dialog.SetContent(reward)
        );

    public void SetContent(MissionData.MissionIncentive incentiveData)
    {
        var icon = Inst.GetIcon(incentiveData.ObjectType, incentiveData.ObjectID, Size.L);
        Gift.Show(icon, $"× {incentiveData.Amount}");
        BoxTitle.Text = incentiveData.Name;
        if (incentiveData.ObjectType == ObjectType.Item)
            BoxContent.Text = incentiveData.Detail;
        if (incentiveData.ObjectType is not (ObjectType.FirstCoin or ObjectType.SecondCoin or ObjectType.AP))
            return;
        MessageBox.Hide();
        IncentivePart.Place.LocalPosition = AlonePosition;
        _window.Place.Size = _window.Place.Size with { Y = HeightAlone };
    }
}
