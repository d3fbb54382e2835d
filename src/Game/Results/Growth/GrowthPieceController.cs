namespace Lumo;

/// <summary>One character's row after a play: its level's gauge, the pieces erased, and the score of its piece.</summary>
public sealed class GrowthPieceController : GrowthBarController
{
    static readonly Color CampaignOutline = new(1, 0.26f, 0.42f);

    PuzzleEndData.CharacterGrowthBox _growth = new();

    public Image Portrait { get; set; } = null!;
    public Label TextName { get; set; } = null!;
    public Label TextMaxLV { get; set; } = null!;
    public Label TextCount { get; set; } = null!;
    public Label TextScore { get; set; } = null!;

    /// <summary>The marks of a level cap: one that can be released, and the last.</summary>
    public SceneObject LockMark { get; set; } = null!;
    public SceneObject MaxMark { get; set; } = null!;

    /// <summary>Takes the score's place if a new level has raised it.</summary>
    public SceneObject ScoreChange { get; set; } = null!;
    public SceneObject PassiveSkillUp { get; set; } = null!;

    /// <summary>The character was at its level cap before the play.</summary>
    public bool IsLVLockStatus => _growth.Before.LV == _maxLV;

    public bool EndsAtCap => _growth.After.LV >= _maxLV;

    public void Init(PuzzleEndData.CharacterGrowthBox characterGrowth, bool isInCampaign)
    {
        _growth = characterGrowth;
        var (before, after) = (characterGrowth.Before, characterGrowth.After);
        Init(LevelOf(before), LevelOf(after), after.MaxLV);
        Portrait.Sprite = characterGrowth.Profile?.Sprite;
        Portrait.Enabled = Portrait.Sprite is not null;
        TextName.Text = after.Name;
        TextMaxLV.Text = $"/{after.MaxLV}";
        TextCount.Text = $"{characterGrowth.Profile?.ErasePieceCount ?? 0}";
        ShowScore(before, after);
        if (before.LV >= after.MaxLV)
            ShowCap();
        if (isInCampaign)
            ShowCampaign();

        float LevelOf(CharacterData character) =>
            character.LV < after.MaxLV ? character.LV + character.EXPRate : character.LV;
    }

    public override void Play(float speed = 0.5f, float delay = 1)
    {
        base.Play(speed, delay);
        if (IsPlaying)
            PassiveSkillUp.Active =
                Common.Inst.Data.SubCharacter?.PassiveSkillValueType == (int)PassiveSkillValueType.PieceEXP;
        else if (IsLVLockStatus)
            SetBarToZero();
    }

    public void SetBarToZero() => Bar.Value = 0;

    protected override void OnLevelUpProc(int lv)
    {
        base.OnLevelUpProc(lv);
        Effect.Play("Effects/Sparkle", TextLV!.Object);
        Effect.Play("Screens/Result/Parts/GrowthBurst", Portrait.Object);
        SoundManager.Inst.PlaySE(AppDefine.SE.SKILL_LV_UP);
        if (lv == _maxLV)
            ShowCap();
    }

    void ShowScore(CharacterData before, CharacterData after)
    {
        TextScore.Text = $"{before.Point + (_growth.Profile?.ScoreBonus ?? 0)}";
        if (before.LV >= after.LV)
            return;
        TextScore.Object.Hide();
        ScoreChange.Show();
        ScoreChange.Need<Label>("Before").Text = $"{before.Point}";
        ScoreChange.Need<Label>("After").Text = $"{after.Point}";
    }

    void ShowCap()
    {
        TextPercent?.Object.Hide();
        (_growth.After.IsReleaseLVMax ? MaxMark : LockMark).Show();
    }

    void ShowCampaign()
    {
        Bar.ImageFill.Sprite = ResourceManager.Inst.GetSprite("ui_skill_gauge_pink");
        TextPercent?.OutlineColor = CampaignOutline;
    }
}
