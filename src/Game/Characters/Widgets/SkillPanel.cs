namespace Lumo;

/// <summary>A character's leader skill: its level and gauge, and what it does in a text and a picture.</summary>
public sealed class SkillPanel : Component
{
    const float LevelsPerSecond = 1;
    const float SecondsBeforeGrowth = 1;

    int _skillID;

    public GrowthSkillController Growth { get; set; } = null!;
    public SkillBoard Board { get; set; } = null!;

    /// <summary>Shows the skill as the character has it.</summary>
    public void Show(CharacterData character) => Show(character, character.SkillLV + character.SkillEXPRate % 1);

    /// <summary>Shows the skill at any level: 2.5 is halfway from level 2 to level 3.</summary>
    public void Show(CharacterData character, float level) => Prepare(character, level, level);

    /// <summary>After a moment the gauge runs from one level to the other, and text and picture follow it.</summary>
    public void Grow(CharacterData character, float start, float end)
    {
        Prepare(character, start, end);
        Growth.Play(LevelsPerSecond, SecondsBeforeGrowth);
    }

    protected override void OnCreate() => Growth.OnLevelUp += level => Board.Show(_skillID, level);

    void Prepare(CharacterData character, float start, float end)
    {
        _skillID = character.SkillID;
        var last = character.LastSkillLV;
        Growth.Init(character, last, start, end);
        Board.Show(_skillID, Math.Max(Math.Min((int)start, last), 1));
        if (start < last)
            return;
        Growth.Bar.Value = 1;
        Growth.TextPercent?.Text = "100%";
    }
}
