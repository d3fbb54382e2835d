using System.Text.Json;
using Studio.Building;
using Studio.Pictures;

namespace Studio.Skills;

/// <summary>
/// Makes a package for each skill, with a <see cref="SkillBoard"/> for each of its levels. The figures come from the
/// server's table of skills, so a picture changes when its skill is tuned.
/// </summary>
public sealed class SkillBoardMaker : IMaker
{
    static readonly JsonSerializerOptions Json = new(JsonSerializerDefaults.Web)
    {
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
    };

    public IEnumerable<Job> Plan(FileStore store) => store.SourcesOf(".board").Select(path => new Job(path, Make));

    /// <summary>A file is named after a script, and serves all skills that run it.</summary>
    static void Make(JobContext context)
    {
        var script = Path.GetFileNameWithoutExtension(context.Source);
        foreach (var skill in ReadSkills(context).Where(skill => skill.Script == script))
        foreach (var (index, level) in skill.Levels.Index())
        {
            var board = new SkillBoard(context, level.Args, level.Sp);
            if (context.Mistakes.Count > 0)
                return;
            var name = $"skillboard_{skill.Id:00000}_0{index + 1}";
            var picture = new Sprite(name, SkillBoard.Size.Width, SkillBoard.Size.Height, board.Draw);
            Sheet.Write(context, $"parts/skillboard_{skill.Id}/{name}", [picture]);
        }
    }

    static Skill[] ReadSkills(JobContext context)
    {
        try
        {
            return JsonSerializer.Deserialize<Skill[]>(context.Read(FileStore.SkillTable), Json) ?? [];
        }
        catch (JsonException exception)
        {
            throw new MistakeException(
                new Mistake(FileStore.SkillTable, (int)(exception.LineNumber ?? -1) + 1, "is no table of skills")
            );
        }
    }

    sealed record Skill(int Id, string Script, Level[] Levels);

    sealed record Level(int Sp, int[] Args);
}
