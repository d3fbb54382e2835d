using Studio.Building;

namespace Studio.Motions;

/// <summary>
/// Makes the clips that move the characters. A motion of "content/motions" serves all bodies; one of the same name in a
/// folder named after a body ("c") or a character ("1001") takes its place there. Each body gets a package with all
/// motions and the states that lead through them, each character its own "action_15".
/// </summary>
public sealed class MotionMaker : IMaker
{
    const string Folder = "content/motions/";
    const string Ending = ".motion";

    /// <summary>The motion that each character has for itself.</summary>
    public const string Special = "action_15";

    public IEnumerable<Job> Plan(Shelf shelf)
    {
        var motions = shelf.SourcesOf(Ending).ToList();
        if (motions.Count == 0)
            return [];
        var bodies = "abcd".Select(body =>
            Job.About($"{Folder}{body}", motions, bench => MakeAll(bench, motions, body))
        );
        return bodies.Concat(
            shelf
                .SourcesOf(".character")
                .Select(Path.GetFileNameWithoutExtension)
                .Select(id => new Job($"{Folder}{id}", bench => MakeSpecial(bench, id!)))
        );
    }

    static void MakeAll(Bench bench, IEnumerable<string> motions, char body)
    {
        var package = $"parts/character_animation_type_{body}/";
        var bones = Skeleton.Of(bench, body);
        bench.Write(package + "BaseCharacterAnimator.anim", bench.Read(Folder + "states"));
        foreach (var name in motions.Select(path => Path.GetFileNameWithoutExtension(path)).Distinct())
            bench.Write($"{package}{name}.clip", Read(bench, name, bones, body.ToString()));
    }

    static void MakeSpecial(Bench bench, string id)
    {
        var body = Skeleton.BodyOf(bench, id);
        var clip = Read(bench, Special, Skeleton.Of(bench, body), id, body.ToString());
        bench.Write($"parts/character_{id}_3d/{Special}.clip", clip);
    }

    /// <summary>The motion from the first of the folders that has it, or else the one for all.</summary>
    static string Read(Bench bench, string name, IReadOnlySet<string> bones, params string[] folders)
    {
        var own = folders
            .Select(folder => $"{Folder}{folder}/{name}{Ending}")
            .FirstOrDefault(p => bench.HashOf(p) is not null);
        return MotionText.ToClip(bench.ReadText(own ?? $"{Folder}{name}{Ending}"), bones);
    }
}
