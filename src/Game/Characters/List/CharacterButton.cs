namespace Lumo;

/// <summary>One character of the list: the player's own with its level and marks, any other as a silhouette.</summary>
public sealed class CharacterButton : Component
{
    static readonly Color Silhouette = new(0.09f, 0.05f, 0, 0.72f);

    int _characterID;

    public Button Button { get; set; } = null!;
    public CharacterPicture Picture { get; set; } = null!;
    public Label TextLV { get; set; } = null!;
    public ImageBarController Gauge { get; set; } = null!;
    public SceneObject ImageAppearHome { get; set; } = null!;
    public SceneObject ImageIsNew { get; set; } = null!;
    public SceneObject ImageIsMain { get; set; } = null!;
    public SceneObject ImageIsSub { get; set; } = null!;

    /// <summary>Says that a level cap waits to be released.</summary>
    public SceneObject ImageIsEXPMax { get; set; } = null!;

    static DataAdapter Data => Common.Inst.Data;

    /// <summary>Also names the object after the character, by which the tutorial finds it.</summary>
    public void Init(int characterID)
    {
        _characterID = characterID;
        Object.Name = $"Set{characterID}";
        Picture.Show(characterID);
        Redraw();
    }

    public void Redraw()
    {
        var owned = Data.GetCharacterData(_characterID);
        var isMain = _characterID == Data.MainCharacter?.ID;
        var isSub = _characterID == Data.SubCharacter?.ID;
        // The tutorial wants another character chosen than the leader.
        Button.Interactable = owned is not null && (!isMain || Data.User.IsPastIntro);
        Button.Object.Need<Image>().Sprite = ResourceManager.Inst.GetSprite(
            owned is null ? "ui_character_cell_empty"
            : isMain ? "ui_character_cell_main"
            : isSub ? "ui_character_cell_sub"
            : "ui_character_cell"
        );
        Picture.Object.Need<Image>().Color = owned is null ? Silhouette : Color.White;
        TextLV.Text = owned is null ? "" : $"<size=20>Lv</size> {owned.LV}";
        Gauge.Object.Active = owned is not null;
        Gauge.Value = owned?.EXPRate ?? 0;
        ImageAppearHome.Active = owned is { AppearHome: not 0 };
        (ImageIsMain.Active, ImageIsSub.Active) = (isMain, isSub);
        ImageIsNew.Active = owned is { IsNew: 1 } && !isMain && !isSub;
        ImageIsEXPMax.Active = owned is { CanReleaseLV: true };
    }
}
