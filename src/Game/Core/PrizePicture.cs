using static Lumo.ResourceManager;

namespace Lumo;

/// <summary>
/// Lets the image beside it show a thing that can be given. A character or a piece of furniture has the icon of its kind
/// until its own picture is loaded, and keeps that if none comes.
/// </summary>
public sealed class PrizePicture : Component
{
    (Routine Loading, Func<Sprite?> Picture)? _own;

    public FurnitureManager.SpriteType FurnitureSize { get; set; } = FurnitureManager.SpriteType.UI;

    public void Show(int objectType, int objectID)
    {
        Object.Need<Image>().Sprite = Inst.GetIcon(objectType, objectID, Size.L);
        var characters = CharacterResourceManager.Inst;
        _own = objectType switch
        {
            ObjectType.Character => (characters.LoadCharacterSpriteDirectly(objectID), () =>
                characters.GetCharacterSprite(objectID, CharacterResource.SpriteType.LARGE)
            ),
            ObjectType.Furniture when FurnitureManager.Inst is { } furniture => (
                furniture.LoadIconAsync(objectID, FurnitureSize),
                () => furniture.GetIcon(objectID, FurnitureSize)
            ),
            _ => null,
        };
    }

    protected override void OnLateUpdate()
    {
        if (_own is not { Loading.HasEnded: true } own)
            return;
        _own = null;
        if (own.Picture() is { } picture)
            Object.Need<Image>().Sprite = picture;
    }
}
