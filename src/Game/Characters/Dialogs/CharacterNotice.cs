using static Lumo.AppDefine;
using static Lumo.DialogManager;

namespace Lumo;

/// <summary>Says what has been done with a character, below its picture.</summary>
public sealed class CharacterNotice : BaseDialog
{
    const string PATH = "Screens/Character/Dialogs/CharacterNotice";
    const string RELEASE_PATH = "Screens/Character/Dialogs/LVReleasedNotice";

    public CharacterPicture Picture { get; set; } = null!;

    /// <summary>A notice that the footer closes.</summary>
    public static Routine Tell(int characterID, string text, Action? onClosing = null) =>
        new HomeDialog { OnClosing = onClosing }.Open(
            PATH,
            DialogType.NONE,
            Params(characterID, text, SE.COMMU_INTIMACY_UP)
        );

    public static Prompt TellOfRelease(int characterID) =>
        Prompt.Open(DialogType.OK, Params(characterID, "レベル開放しました", SE.USER_LV_UP), RELEASE_PATH);

    static DialogParams Params(int characterID, string text, string sound) =>
        new(DialogSize.AUTO)
        {
            Content = text,
            OnInit = dialog => ((CharacterNotice)dialog).Present(characterID, sound),
        };

    void Present(int characterID, string sound)
    {
        Picture.Show(characterID);
        SoundManager.Inst.PlayOnceLoaded(sound);
    }
}
