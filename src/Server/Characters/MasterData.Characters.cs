namespace Server.Master;

public sealed partial class MasterData
{
    public IReadOnlyDictionary<int, Character> Characters =>
        field ??= new SortedDictionary<int, Character>(
            FilesIn("characters", "*.json").Select(ReadCharacter).ToDictionary(character => character.Id)
        );

    public IReadOnlyDictionary<int, ActiveSkill> Skills => field ??= ReadSkills();

    /// <summary>The experience with which the levels of a character's skill begin.</summary>
    public int[] SkillCurve(int character) => Levels.Skill[..Skills[Characters[character].Skill].Levels.Length];

    /// <summary>Refuses a row, wherever it stands in the file, that names an unknown character.</summary>
    void CheckCharacter<T, TRow>(MasterFile<T> file, Func<TRow, int> idIn, string member)
        where T : notnull =>
        file.CheckAll<TRow>(row => Characters.ContainsKey(idIn(row)), member, "there is no such character");

    Character ReadCharacter(string name)
    {
        var file = Open<Character>(name);
        var character = file.Content;
        file.Check(Path.GetFileNameWithoutExtension(name) == $"{character.Id}", ".id", "the file is named after it");
        file.Check(character.Personality <= Behaviour.Personalities.Length, ".personality", "there is no such row");
        file.Check(
            character.Script is null || Scripts.ContainsKey(character.Script),
            ".script",
            "there is no such file"
        );
        file.Check(Skills.ContainsKey(character.Skill), ".skill", "there is no such skill");
        return character;
    }

    SortedDictionary<int, ActiveSkill> ReadSkills()
    {
        var file = Open<ActiveSkill[]>("skills.json");
        file.CheckAll<ActiveSkill>(skill => Scripts.ContainsKey(skill.Script), ".script", "there is no such file");
        file.CheckAll<ActiveSkill>(
            skill => skill.Levels.Length <= Levels.Skill.Length,
            ".levels",
            "the curve of the skills is shorter"
        );
        return ById(file, skill => skill.Id);
    }
}
