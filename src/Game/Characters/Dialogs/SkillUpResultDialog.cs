using static Lumo.AppDefine;

namespace Lumo;

/// <summary>Shows spent skill tickets turn into levels: the character shines, and the gauge runs.</summary>
public sealed class SkillUpResultDialog : BaseDialog
{
    public const string PATH = "Screens/Character/Dialogs/SkillUpResultDialog";

    public SkillPanel Skill { get; set; } = null!;
    public CharacterPicture Picture { get; set; } = null!;
    public BigNumber Level { get; set; } = null!;
    public Label LevelMax { get; set; } = null!;
    public SceneObject ButtonSkip { get; set; } = null!;
    public SceneObject FinishMark { get; set; } = null!;
    public SceneObject Fountain { get; set; } = null!;
    public SceneObject Cheer { get; set; } = null!;

    /// <param name="start">The skill level before the tickets: 2.5 is halfway from level 2 to level 3.</param>
    public void Init(CharacterData character, float start, float end)
    {
        Picture.Show(character.ID);
        Level.Value = (int)start;
        LevelMax.Text = $"/{character.LastSkillLV}";
        Skill.Growth.OnLevelUp += lv => Level.Value = lv;
        Skill.Growth.OnEnd = OnEnd;
        Skill.Grow(character, start, end);
        ButtonSkip.Show();
        Start(Celebrate());
    }

    public void OnButtonSkip() => Skill.Growth.Skip();

    /// <summary>Effects can't fade with the window.</summary>
    public override IEnumerator<Wait> Close(DialogManager.CloseType closeType)
    {
        Fountain.Hide();
        Cheer.Hide();
        return base.Close(closeType);
    }

    IEnumerator<Wait> Celebrate()
    {
        yield return SoundManager.Inst.PreloadForScene(SE.SKILL_LV_UP);
        yield return new WaitForAnimation(_animator);
        if (IsBeingDeleted)
            yield break;
        Fountain.Show();
        Cheer.Show();
        SoundManager.Inst.PlaySE(SE.SKILL_LV_UP);
    }

    void OnEnd()
    {
        ButtonSkip.Hide();
        FinishMark.Show();
    }
}
