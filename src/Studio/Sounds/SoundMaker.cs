using System.Text;
using Studio.Building;

namespace Studio.Sounds;

/// <summary>
/// Plays the scores of "content/sounds". Each sound is a package of its own, but for those that a score puts in a folder
/// of the built-in ones.
/// </summary>
public sealed class SoundMaker : IMaker
{
    public IEnumerable<Job> Plan(FileStore store) =>
        from path in store.SourcesOf(".score")
        from name in NamesIn(Encoding.UTF8.GetString(store.Read(path)))
        select new Job($"content/sounds/{name}", context => Make(context, path, name));

    internal static IEnumerable<string> NamesIn(string scores) =>
        scores
            .Split('\n')
            .Where(line => line.StartsWith("sound "))
            .Select(line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)[1]);

    static void Make(JobContext context, string path, string name)
    {
        var score = ScoreReader.Read(context, path, name);
        if (context.Mistakes.Count > 0)
            return;
        var folder = score.Place is null ? $"parts/{name}" : $"resources/{score.Place}".TrimEnd('/');
        context.Write($"{folder}/{name}.ogg", OggFile.Write(Orchestra.Play(score), score.IsLoop));
    }
}
