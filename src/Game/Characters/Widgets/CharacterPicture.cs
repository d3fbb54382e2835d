namespace Lumo;

/// <summary>
/// Lets the image beside it show a character's picture, which is loaded if need be. Until it is there, and if it never
/// comes, the image shows nothing. Only the last character counts, so a recycled row never gets an earlier row's picture.
/// </summary>
public sealed class CharacterPicture : Component
{
    Image _image = null!;
    Routine? _loading;
    int _characterID;

    public CharacterResource.SpriteType Type { get; set; } = CharacterResource.SpriteType.LARGE;

    /// <summary>Shows the player's leader by itself.</summary>
    public bool ShowsLeader { get; set; }

    public bool IsLoading => _loading is not null;

    /// <summary>The id 0 is nobody.</summary>
    public void Show(int characterID)
    {
        _characterID = characterID;
        _image.Enabled = false;
        _loading = characterID > 0 ? CharacterResourceManager.Inst.LoadCharacterSpriteDirectly(characterID) : null;
        TakePicture();
    }

    protected override void OnCreate()
    {
        _image = Object.Need<Image>();
        _image.Enabled = false;
    }

    protected override void OnStart()
    {
        if (ShowsLeader)
            Show(Common.Inst.Data.MainCharacter?.ID ?? 0);
    }

    protected override void OnLateUpdate() => TakePicture();

    void TakePicture()
    {
        if (_loading is not { HasEnded: true })
            return;
        _loading = null;
        _image.Sprite = CharacterResourceManager.Inst.GetCharacterSprite(_characterID, Type);
        _image.Enabled = _image.Sprite is not null;
    }
}
