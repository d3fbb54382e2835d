namespace Lumo;

/// <summary>A character's level, the score of its piece, and how fond it is of its owner.</summary>
public sealed class CharacterStatus : Component
{
    public BigNumber Level { get; set; } = null!;
    public Label LevelMax { get; set; } = null!;
    public ImageBarController Gauge { get; set; } = null!;

    /// <summary>Says that the level can rise no further.</summary>
    public SceneObject MaxMark { get; set; } = null!;
    public Label Score { get; set; } = null!;

    /// <summary>One for each friendship level, of which only the present one is lit.</summary>
    public Image[] Hearts { get; set; } = [];

    public void Show(CharacterData character)
    {
        Level.Value = character.LV;
        LevelMax.Text = $"/{character.MaxLV}";
        Gauge.Value = character.EXPRate;
        MaxMark.Active = character.LV >= character.MaxLV && character.IsReleaseLVMax;
        Score.Text = $"{character.Point:N0}";
        foreach (var (index, heart) in Hearts.Index())
        {
            var isLit = index + 1 == character.FriendshipLV;
            var name = isLit ? $"ui_character_friendlyLv{index + 1}_on" : "ui_character_friendlyLv_off";
            heart.Sprite = ResourceManager.Inst.GetSprite(name);
            heart.SetNativeSize();
        }
    }
}
