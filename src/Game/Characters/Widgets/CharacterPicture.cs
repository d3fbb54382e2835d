namespace Lumo;

/// <summary>
/// Lets the image beside it show a character's picture, which is loaded if need be. Until it is there, and if it never
/// comes, the image shows nothing. Only the last character counts, so a recycled row never gets an earlier row's picture.
/// </summary>
public sealed class CharacterPicture : Component
{
    /// <summary>
    /// Up to so many pixels on the window, the small picture stands for the large one, whose lines would be jagged when shrunk
    /// so far.
    /// </summary>
    const float MaxSmallWidth = 170;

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
        var width = Object.Place.Rect.Width * Screen.Density;
        var isSmall = Type == CharacterResource.SpriteType.LARGE && width <= MaxSmallWidth;
        _image.Sprite = CharacterResourceManager.Inst.GetCharacterSprite(
            _characterID,
            isSmall ? CharacterResource.SpriteType.SMALL : Type
        );
        _image.Enabled = _image.Sprite is not null;
    }
}
