namespace Lumo;

/// <summary>
/// All about one character, to fill a window: its name, its model on a stage, its status, and below them a page with
/// its skills and one with its description.
/// </summary>
public sealed class CharacterSheet : Component
{
    int _characterID;

    public Label TextName { get; set; } = null!;
    public CharacterStand Stand { get; set; } = null!;
    public CharacterStatus Status { get; set; } = null!;
    public SkillPanel Skill { get; set; } = null!;
    public Label TextSubSkillDetail { get; set; } = null!;
    public Label TextDetail { get; set; } = null!;
    public CharacterPicture Piece { get; set; } = null!;
    public SceneObject NodeParameter { get; set; } = null!;
    public SceneObject NodeDetail { get; set; } = null!;
    public ButtonController ButtonChangeInfo { get; set; } = null!;

    /// <summary>Call it again when the character has changed: the model and the open page stay.</summary>
    public void Show(CharacterData character)
    {
        TextName.Text = character.Name;
        Status.Show(character);
        Skill.Show(character);
        TextSubSkillDetail.Text = character.PassiveSkillDetailText;
        TextDetail.Text = character.Detail.Replace("<br>", "\n");
        if (character.ID == _characterID)
            return;
        _characterID = character.ID;
        Piece.Show(character.ID);
        Stand.Show(character.ID);
    }

    public void OnButtonChangeInfo()
    {
        (NodeParameter.Active, NodeDetail.Active) = (NodeDetail.Active, NodeParameter.Active);
        ButtonChangeInfo.SetSprite(NodeParameter.Active ? "ui_button_petinfo" : "ui_button_petstatus");
    }
}
