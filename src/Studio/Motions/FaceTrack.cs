using Studio.Building;
using Studio.Characters;

namespace Studio.Motions;

/// <summary>
/// The line of a motion that says which face goes with it, and from when on: "face 0:default 1.6:laugh". It shows only
/// in motions to which the game leaves the eyes: a character's own, and those that stand for its skill.
/// </summary>
static class FaceTrack
{
    public const string Word = "face";

    static readonly Dictionary<string, Expression> Faces = Enum.GetValues<Expression>()
        .ToDictionary(face => face.ToString().ToLowerInvariant());

    /// <summary>What moves the model's own eyes in the clip for one body; nothing for a motion without a face.</summary>
    public static string Of(JobContext context, string path, string body)
    {
        var track = "";
        context.ForEachLine(path, line =>
        {
            if (line.Take(Word) is null)
                return;
            track = $"cha_{body}_eye\n  ModelMark.Expression step";
            do track += ReadKey(line.Inner(line.Word("the face").Replace(':', ' ')));
            while (line.HasMore);
            track += "\n";
        });
        return track;
    }

    static string ReadKey(Line key) =>
        $" {key.Number("the time")}:{(int)key.Choose("face", key.Word("the face"), Faces)}";
}
