namespace Lumo;

// What other screens tell of the player, for the hints that wait for it.
public sealed partial class TutorialManager
{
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

    /// <summary>Gives a hint until the player does something; what was done before doesn't count.</summary>
    IEnumerator<Wait> GuideTo(Deed deed, string hint, Func<SceneObject?> findWanted)
    {
        _deeds.Remove(deed);
        return GuideDialog.Show(hint, findWanted, () => _deeds.Contains(deed));
    }
}
