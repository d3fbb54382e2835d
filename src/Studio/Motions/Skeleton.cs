using Studio.Building;

namespace Studio.Motions;

/// <summary>The bones that a body has, by the file that describes all bodies, and the hip that carries them all.</summary>
static class Skeleton
{
    public const string Hip = "hip";

    public static IReadOnlySet<string> Of(JobContext context, char body)
    {
        var bones = new HashSet<string> { Hip };
        var isInside = false;
        context.ForEachLine("content/characters/figures", line =>
        {
            if (line.Take("body") is not null)
                isInside = line.Word("the name") == char.ToUpperInvariant(body).ToString();
            else if (isInside && line.Take("bone") is not null)
                bones.Add(line.Word("the name"));
        });
        bones.UnionWith(bones.Where(bone => bone.EndsWith('L')).Select(OtherSide).ToList());
        return bones;
    }

    public static string OtherSide(string bone) => bone[..^1] + "R";
}
