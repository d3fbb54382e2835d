using Studio.Building;
using Studio.Characters;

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

    public IEnumerable<Job> Plan(FileStore store)
    {
        var motions = store.SourcesOf(Ending).ToList();
        if (motions.Count == 0)
            return [];
        var bodies = "abcd".Select(body =>
            Job.About($"{Folder}{body}", motions, context => MakeAll(context, motions, body))
        );
        return bodies.Concat(
            store
                .SourcesOf(".character")
                .Select(Path.GetFileNameWithoutExtension)
                .Select(id => new Job($"{Folder}{id}", context => MakeSpecial(context, id!)))
        );
    }

    static void MakeAll(JobContext context, IEnumerable<string> motions, char body)
    {
        var package = $"parts/character_animation_type_{body}/";
        var bones = Skeleton.Of(context, body);
        context.Write(package + "BaseCharacterAnimator.anim", context.Read(Folder + "states"));
        foreach (var name in motions.Select(path => Path.GetFileNameWithoutExtension(path)).Distinct())
            context.Write($"{package}{name}.clip", Read(context, name, bones, body.ToString()));
    }

    static void MakeSpecial(JobContext context, string id)
    {
        var design = CharacterDesign.Read(context, CharacterDesign.PathOf(id));
        var bones = design.Shape.Bones.Select(bone => bone.Name).Append(Skeleton.Hip).ToHashSet();
        var clip = Read(context, Special, bones, id, design.Body.ToString());
        context.Write($"parts/character_{id}_3d/{Special}.clip", clip);
    }

    /// <summary>
    /// The motion from the first of the folders that has it, or else the one for all. The last folder is the body's.
    /// </summary>
    static string Read(JobContext context, string name, IReadOnlySet<string> bones, params string[] folders)
    {
        var own = folders
            .Select(folder => $"{Folder}{folder}/{name}{Ending}")
            .FirstOrDefault(p => context.HashOf(p) is not null);
        var path = own ?? $"{Folder}{name}{Ending}";
        return MotionText.ToClip(context.ReadText(path), bones) + FaceTrack.Of(context, path, body: folders[^1]);
    }
}
