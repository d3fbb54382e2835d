namespace Lumo;

/// <summary>The pictures of pieces, bombs and markers. Each list of bomb pictures has one for every level.</summary>
public sealed class PieceResource : Component
{
    public Sprite[] BombSpriteList { get; set; } = [];
    public Sprite[] BombGaugeSpriteList { get; set; } = [];
    public Sprite[] BombFlashSpriteList { get; set; } = [];
    public Sprite[] BombFreezeSpriteList { get; set; } = [];
    public Sprite[] BombHoldSpriteList { get; set; } = [];
    public Sprite BombBlinkSprite { get; set; } = null!;

    /// <summary>By character; none where the picture couldn't be loaded.</summary>
    public Dictionary<int, Sprite?> PieceSpriteDict { get; } = [];

    /// <summary>By level: body, gauge, flash, blink, freeze and hold.</summary>
    public Dictionary<int, Sprite[]> BombSpriteDict { get; } = [];

    public Dictionary<string, Sprite[]> MarkerSpriteDict { get; } = [];

    public void Init(List<CharacterData> characterList)
    {
        var pictures = CharacterResourceManager.Inst;
        foreach (var id in characterList.Select(static character => character.ID))
            PieceSpriteDict.TryAdd(id, pictures.GetCharacterSprite(id, CharacterResource.SpriteType.PUZZLE));
        for (var i = 0; i < BombSpriteList.Length; i++)
        {
            BombSpriteDict[i + 1] =
            [
                BombSpriteList[i].Trimmed(),
                BombGaugeSpriteList[i].Trimmed(),
                BombFlashSpriteList[i].Trimmed(),
                BombBlinkSprite,
                BombFreezeSpriteList[i].Trimmed(),
                BombHoldSpriteList[i].Trimmed(),
            ];
        }
        foreach (var marker in Object.GetAll<MarkerResource>())
            MarkerSpriteDict[marker.Object.Name] = marker.Sprites;
    }
}
