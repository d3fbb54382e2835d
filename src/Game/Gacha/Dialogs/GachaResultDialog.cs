using static Lumo.AppDefine;

namespace Lumo;

/// <summary>
/// Introduces a character that the player has been given. A twin's skill grows before the player's eyes. The dialog has
/// no button that closes it: its opener gives it the footer's.
/// </summary>
public sealed class GachaResultDialog : BaseDialog
{
    public const string PATH = "Screens/Gacha/Dialogs/GachaResultDialog";

    /// <summary>The skill experience that a twin brings.</summary>
    public const int SAME_CHARACTER_SKILL_EXP = 10;

    public CharacterSheet Sheet { get; set; } = null!;

    /// <summary>The words above the window.</summary>
    public Image Call { get; set; } = null!;

    /// <summary>Rises behind the words with each new level of the skill.</summary>
    public SceneObject Fountain { get; set; } = null!;

    /// <summary>Shows the first of the result's characters.</summary>
    public void SetResultData(GachaResultData gachaResultData)
    {
        var character = gachaResultData.LotCharacterList[0];
        var hasGrown = character.SkillEXP >= SAME_CHARACTER_SKILL_EXP;
        var isNew = !hasGrown || gachaResultData.NewCharacterIDList.Contains(character.ID);
        Sheet.Show(character);
        if (hasGrown)
            GrowSkill(character);
        RoundUpPercent();
        ShowCall(isNew ? "ui_gacha_new" : "ui_gacha_again");
    }

    void GrowSkill(CharacterData character)
    {
        SoundManager.Inst.PreloadForScene(SE.SKILL_LV_UP, SE.COMMU_INTIMACY_UP);
        Sheet.Skill.Growth.OnLevelUp += OnSkillLevelUp;
        Sheet.Skill.Growth.OnEnd += OnSkillGrown;
        Sheet.Skill.Growth.OnGrowth += _ => RoundUpPercent();
        Sheet.Skill.Grow(
            character,
            character.GetLVRatio(character.SkillEXP - SAME_CHARACTER_SKILL_EXP),
            character.GetLVRatio(character.SkillEXP)
        );
    }

    void OnSkillGrown()
    {
        SoundManager.Inst.PlaySE(SE.COMMU_INTIMACY_UP);
        ShowCall("ui_gacha_skillup");
        Effect.Play("Effects/Sparkle", Sheet.Skill.Growth.Bar.Object);
    }

    void OnSkillLevelUp(int level)
    {
        SoundManager.Inst.PlaySE(SE.SKILL_LV_UP);
        Fountain.Hide();
        Fountain.Show();
        Sheet.Stand.Character?.Object.OrNone()?.GetInChildren<Animator>()?.Play("action_15");
    }

    void ShowCall(string sprite)
    {
        Call.Sprite = ResourceManager.Inst.GetSprite(sprite);
        Call.Object.Need<Animator>().Play("Land");
    }

    /// <summary>Whatever has been begun of the skill's next percent counts here.</summary>
    void RoundUpPercent()
    {
        // As a float, 3.15 is a little more than that, and its fraction would read 16%.
        const float Slack = 0.01f;
        var skill = Sheet.Skill.Growth;
        skill.TextPercent?.Text = $"{(int)MathF.Ceiling(skill.Bar.Value * 100 - Slack)}％";
    }
}
