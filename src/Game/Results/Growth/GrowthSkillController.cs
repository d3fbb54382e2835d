namespace Lumo;

/// <summary>The gauge of a skill's level. A new level turns red, and so does the skill's text if that level changes it.</summary>
public sealed class GrowthSkillController : GrowthBarController
{
    const string Red = "<color=#ff0000ff>";
    const string EndOfRed = "</color>";

    CharacterData _character = new();
    int _tailLV = 1;

    public Label? TextSkillDetail { get; set; }

    /// <summary>The skill's text has changed.</summary>
    public bool IsActiveSkillUp { get; private set; }

    public void Init(CharacterData character, int maxLV, float start, float end)
    {
        (_character, _tailLV, IsActiveSkillUp) = (character, 1, false);
        (LVPrefix, LVSuffix) = ("", $"/{maxLV}");
        Init(Math.Min(start, maxLV), end, maxLV);
        TextSkillDetail?.Text = _character.SkillDetailAt((int)_start);
    }

    protected override void OnLevelUpProc(int lv)
    {
        _tailLV = lv;
        (LVPrefix, LVSuffix) = (Red, $"{EndOfRed}/{_maxLV}");
        base.OnLevelUpProc(lv);
        if (TextSkillDetail is null)
            return;
        var detail = _character.SkillDetailAt(lv);
        IsActiveSkillUp = detail != _character.SkillDetailAt((int)_start);
        TextSkillDetail.Text = IsActiveSkillUp ? Red + detail + EndOfRed : detail;
    }

    protected override void OnGrowthProc(float ratio) => base.OnGrowthProc(_tailLV == _maxLV ? 1 : ratio);
}
