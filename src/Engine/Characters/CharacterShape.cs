using System.Globalization;
using System.Numerics;
using System.Text;

namespace Engine;

/// <summary>
/// A character's figure as plain data: soft parts on a small tree of bones, and a face. Sizes are in units, the feet
/// stand at height 0, and the figure looks towards the viewer (-z). As text it has one line a bone, part or face.
/// </summary>
public sealed record CharacterShape(
    char Body,
    IReadOnlyList<ShapeBone> Bones,
    IReadOnlyList<ShapePart> Parts,
    ShapeFace Face
)
{
    public static CharacterShape Parse(string text)
    {
        var (body, face) = ('A', (ShapeFace?)null);
        var bones = new List<ShapeBone>();
        var parts = new List<ShapePart>();
        foreach (var line in text.Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            var words = new Queue<string>(line.Split(' ', StringSplitOptions.RemoveEmptyEntries));
            var kind = words.Dequeue();
            switch (kind)
            {
                case "body":
                    body = words.Dequeue()[0];
                    break;
                case "bone":
                    bones.Add(new ShapeBone(words.Dequeue(), words.Dequeue().Trim('-'), Vector(words)));
                    break;
                case "part":
                case "marking":
                    parts.Add(
                        new ShapePart(
                            words.Dequeue(),
                            Vector(words),
                            Vector(words),
                            Vector(words),
                            Number(words),
                            Number(words),
                            Colour(words),
                            kind == "marking"
                        )
                        {
                            Ink = Colour(words),
                        }
                    );
                    break;
                case "face":
                    face = new ShapeFace(words.Dequeue(), (int)Number(words), Pair(words), Pair(words));
                    break;
                default:
                    throw new InvalidDataException($"\"{line}\" is no line of a character's shape.");
            }
        }
        return new CharacterShape(body, bones, parts, face ?? throw new InvalidDataException("There is no face."));
    }

    public override string ToString()
    {
        var text = new StringBuilder();
        Add("body", Body);
        foreach (var bone in Bones)
            Add("bone", bone.Name, bone.Parent == "" ? "-" : bone.Parent, Text(bone.Place));
        foreach (var part in Parts)
        {
            var (bend, look) = (Text(part.Turn), Hex(part.Colour));
            Add(
                part.IsMarking ? "marking" : "part",
                part.Bone,
                Text(part.Place),
                Text(part.Size),
                bend,
                part.Taper,
                part.Fullness,
                look,
                Hex(part.Ink)
            );
        }
        var (place, size) = (Face.Place, Face.Size);
        Add("face", Face.Bone, Face.Part, place.X, place.Y, size.X, size.Y);
        return text.ToString();

        void Add(params object[] words) =>
            text.AppendJoin(' ', words.Select(w => Convert.ToString(w, CultureInfo.InvariantCulture))).Append('\n');
    }

    static string Hex(int colour) => "#" + colour.ToString("x6");

    static string Text(Vector3 v) => string.Create(CultureInfo.InvariantCulture, $"{v.X} {v.Y} {v.Z}");

    static int Colour(Queue<string> words) => int.Parse(words.Dequeue().AsSpan(1), NumberStyles.HexNumber);

    static float Number(Queue<string> words) => float.Parse(words.Dequeue(), CultureInfo.InvariantCulture);

    static Vector2 Pair(Queue<string> words) => new(Number(words), Number(words));

    static Vector3 Vector(Queue<string> words) => new(Number(words), Number(words), Number(words));
}
