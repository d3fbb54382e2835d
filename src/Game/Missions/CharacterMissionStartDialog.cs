using System.Numerics;

namespace Lumo;

/// <summary>A balloon with the mission that a character gives at the day's first stroke. It goes by itself.</summary>
public sealed class CharacterMissionStartDialog : BaseDialog
{
    public const string PATH = "Screens/Mission/Dialogs/CharacterMissionStartDialog";

    const float SecondsShown = 3;

    /// <summary>Between the character's head, where its moods show, and the balloon.</summary>
    const float Distance = 20;

    /// <summary>How far from the balloon's middle its tail may be, so that it stays clear of the round corners.</summary>
    const float FarthestTail = 250;

    CharacterController? _speaker;

    public Label TextDetail { get; set; } = null!;

    /// <summary>The balloon, which is as high as the template's text needs.</summary>
    public SceneObject ImagePetWish { get; set; } = null!;
    public SceneObject Tail { get; set; } = null!;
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
        _speaker = RoomController.Inst?.FindResident(characterID);
        if (missionData.CharacterMissionList.FirstOrDefault(wish => wish.CharacterID == characterID) is not { } mission)
            return;
        var heightBefore = TextDetail.PreferredHeight;
        TextDetail.Text = mission.Detail.Replace("<br>", "\n");
        var balloon = ImagePetWish.Place;
        balloon.Size = balloon.Size with { Y = balloon.Size.Y + TextDetail.PreferredHeight - heightBefore };
    }

    protected override void OnUpdate()
    {
        if (_speaker.OrNone() is not { } speaker)
            return;
        var head = speaker.Place.Position + Vector3.UnitY * speaker.Resource!.FriendMarkYoffset;
        var seen = RoomController.Inst!.RoomCamera.ToScreen(head).AsVector2() - Screen.Size / 2;
        var window = _window.Place;
        window.AnchoredPosition = window.AnchoredPosition with { Y = seen.Y + Distance + window.Size.Y / 2 };
        var tail = Tail.Place;
        tail.AnchoredPosition = tail.AnchoredPosition with { X = Math.Clamp(seen.X, -FarthestTail, FarthestTail) };
    }

    IEnumerator<Wait> CloseInTime()
    {
        yield return Wait.RealSeconds(SecondsShown);
        DialogManager.Inst.DeleteDialog(DialogID);
    }
}
