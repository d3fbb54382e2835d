using System.Text;

namespace Studio.Motions;

/// <summary>
/// Turns a motion into a clip for one body. A motion is written as a clip is, but may move bones that only some bodies
/// have, and what moves a bone whose name ends in L moves its other side too, mirrored, unless that has its own tracks.
/// Its face is left to <see cref="FaceTrack"/>.
/// </summary>
static class MotionText
{
    /// <summary>Tracks whose values change their sign in a mirror.</summary>
    static readonly HashSet<string> Mirrored = ["x", "yaw", "roll"];

    public static string ToClip(string motion, IReadOnlySet<string> bones)
    {
        var blocks = Blocks(motion);
        var clip = new StringBuilder();
        foreach (var (bone, tracks) in blocks)
        {
            if (bone == "" || bones.Contains(bone))
                clip.Append(bone == "" ? "" : bone + "\n").AppendJoin("", tracks);
            if (!bone.EndsWith('L') || !bones.Contains(bone) || blocks.ContainsKey(Skeleton.OtherSide(bone)))
                continue;
            clip.Append(Skeleton.OtherSide(bone) + "\n").AppendJoin("", tracks.Select(Mirror));
        }
        return clip.ToString();
    }

    /// <summary>The lines by the bone that they move; those before the first bone, and calls, belong to none.</summary>
    static Dictionary<string, List<string>> Blocks(string motion)
    {
        var blocks = new Dictionary<string, List<string>> { [""] = [] };
        var bone = "";
        foreach (var line in motion.Split('\n').Select(line => line.TrimEnd()).Where(line => line.Length > 0))
        {
            if (line.Split(' ')[0] == FaceTrack.Word)
                continue;
            if (char.IsWhiteSpace(line[0]))
                blocks[bone].Add(line + "\n");
            else if (line[0] == '#' || line.Contains(' '))
                blocks[""].Add(line + "\n");
            else
                blocks.TryAdd(bone = line, []);
        }
        return blocks;
    }

    static string Mirror(string track) =>
        Mirrored.Contains(track.Split(' ', StringSplitOptions.RemoveEmptyEntries)[0].TrimStart('+'))
            ? track.Replace(":", ":-").Replace(":--", ":")
            : track;
}
