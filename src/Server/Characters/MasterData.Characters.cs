namespace Server.Master;

public sealed partial class MasterData
{
    public IReadOnlyDictionary<int, Character> Characters =>
        field ??= new SortedDictionary<int, Character>(
            FilesIn("characters", "*.json").Select(ReadCharacter).ToDictionary(character => character.Id)
        );

    /// <summary>The experience with which the levels of a character's skill begin.</summary>
    public int[] SkillCurve(int character) => Levels.Skill[..Characters[character].Skill.Levels.Length];

    Character ReadCharacter(string name)
    {
        var file = Open<Character>(name);
        var (character, skill) = (file.Content, file.Content.Skill);
        file.Check(Path.GetFileNameWithoutExtension(name) == $"{character.Id}", ".id", "the file is named after it");
        file.Check(character.Personality <= Behaviour.Personalities.Length, ".personality", "there is no such row");
        file.Check(Scripts.ContainsKey(character.Script), ".script", "there is no such file");
        file.Check(Scripts.ContainsKey(skill.Script), ".skill.script", "there is no such file");
        file.Check(skill.Levels.Length <= Levels.Skill.Length, ".skill.levels", "the curve of the skills is shorter");
        return character;
    }
}
