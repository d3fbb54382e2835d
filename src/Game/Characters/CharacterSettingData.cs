using System.Text.Json;

namespace Lumo;

/// <summary>The settings file inside a character's package.</summary>
public sealed class CharacterSettingData
{
    public SkillData Skill { get; set; } = new();

    public static CharacterSettingData LoadFromJSON(string json) =>
        JsonSerializer.Deserialize<CharacterSettingData>(json) ?? new CharacterSettingData();

    /// <summary>The clips that replace the skill's motion at each intimacy level.</summary>
    public sealed class SkillData
    {
        public string IntimacyAnimation1 { get; set; } = "";
        public string IntimacyAnimation2 { get; set; } = "";
        public string IntimacyAnimation3 { get; set; } = "";
    }
}
