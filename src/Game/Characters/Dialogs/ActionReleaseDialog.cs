namespace Lumo;

/// <summary>Tells what a character has learnt by growing fonder of the player.</summary>
public sealed class ActionReleaseDialog : BaseDialog
{
    public const string PATH = "Dialogs/ActionReleaseDialog";

    public void SetContent(string text) => _window.Need<Label>("Content").Text = text;

    public void ShowCharacter(int characterID) => _window.Need<CharacterPicture>("Character").Show(characterID);
}
