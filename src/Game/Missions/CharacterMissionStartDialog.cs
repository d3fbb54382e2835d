namespace Lumo;

/// <summary>A balloon with the mission that a character gives at the day's first stroke. It goes by itself.</summary>
public sealed class CharacterMissionStartDialog : BaseDialog
{
    public const string PATH = "Screens/Mission/Dialogs/CharacterMissionStartDialog";

    const float SecondsShown = 3;

    public Label TextDetail { get; set; } = null!;

    /// <summary>The balloon, which is as high as the template's text needs.</summary>
    public SceneObject ImagePetWish { get; set; } = null!;
    public CharacterPicture Picture { get; set; } = null!;

    public static Routine Open(int characterID, MissionData mission)
    {
        var param = new DialogParams(DialogSize.AUTO)
        {
            OnInit = dialog => ((CharacterMissionStartDialog)dialog).SetMissionData(characterID, mission),
        };
        return DialogManager.Inst.CreateDialogAsync(PATH, DialogManager.DialogType.NONE, param);
    }

    public override void Open(DialogManager.DialogType buttonType, DialogParams param)
    {
        base.Open(buttonType, param);
        Start(CloseInTime());
    }

    public void SetMissionData(int characterID, MissionData missionData)
    {
        Picture.Show(characterID);
        if (missionData.CharacterMissionList.FirstOrDefault(wish => wish.CharacterID == characterID) is not { } mission)
            return;
        var heightBefore = TextDetail.PreferredHeight;
        TextDetail.Text = mission.Detail.Replace("<br>", "\n");
        var balloon = ImagePetWish.Place;
        balloon.Size = balloon.Size with { Y = balloon.Size.Y + TextDetail.PreferredHeight - heightBefore };
    }

    IEnumerator<Wait> CloseInTime()
    {
        yield return Wait.RealSeconds(SecondsShown);
        DialogManager.Inst.DeleteDialog(DialogID);
    }
}
