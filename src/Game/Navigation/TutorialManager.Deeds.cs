namespace Lumo;

// What other screens tell of the player, for the hints that wait for it.
public sealed partial class TutorialManager
{
    /// <summary>The steps at which the player makes the first draw, and chooses a leader and a companion.</summary>
    public const int TUTORIAL_STEP_GACHA = 100;
    public const int TUTORIAL_STEP_SET_MAIN = 110;
    public const int TUTORIAL_STEP_SET_SUB = 120;

    /// <summary>The step at which the first part of the tutorial is over.</summary>
    public const int TUTORIAL_STEP_FIRST_END = AppDefine.LastIntroStep + 1;

    readonly HashSet<Deed> _deeds = [];

    enum Deed
    {
        CharacterSelect,
        MainSet,
        SubSet,
        OpenRoom,
        TapCarpet,
        TapCarpetIcon,
    }

    public void OnCharacterSelect() => _deeds.Add(Deed.CharacterSelect);

    public void OnMainSet() => _deeds.Add(Deed.MainSet);

    public void OnSubSet() => _deeds.Add(Deed.SubSet);

    public void OnOpenRoom() => _deeds.Add(Deed.OpenRoom);

    public void OnTapCarpet() => _deeds.Add(Deed.TapCarpet);

    public void OnTapCarpetIcon() => _deeds.Add(Deed.TapCarpetIcon);

    /// <summary>Leaves home for the lesson of a mission.</summary>
    public partial void ChangeToMissionLesson(int missionID, float fadeTime);
}
