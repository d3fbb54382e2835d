namespace Lumo;

/// <summary>Tells what a character has learnt by growing fonder of the player.</summary>
public sealed class ActionReleaseDialog : BaseDialog
{
    public const string PATH = "Dialogs/ActionReleaseDialog";

    public void SetContent(string text) => _window.Need<Label>("Content").Text = text;

    public void ShowCharacter(int characterID)
    {
        var picture = _window.Need<Image>("Character");
        picture.Sprite = CharacterResourceManager.Inst.GetCharacterSprite(
            characterID,
            CharacterResource.SpriteType.LARGE
        );
        picture.Object.Active = picture.Sprite is not null;
    }
}
