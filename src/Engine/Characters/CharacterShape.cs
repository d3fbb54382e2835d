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
    /// <summary>A marking whose middle is no farther than this before or behind its host's goes all around it.</summary>
    const float BandDepth = 0.005f;

    /// <summary>The part that has the face.</summary>
    public ShapePart Main => Parts[Face.Part];

    /// <summary>Where a bone is while nothing has moved.</summary>
    public Vector3 PlaceOf(string bone) =>
        Bones.FirstOrDefault(other => other.Name == bone) is { } found
            ? found.Place + PlaceOf(found.Parent)
            : Vector3.Zero;

    public Vector3 MiddleOf(ShapePart part) => PlaceOf(part.Bone) + part.Place;

    /// <summary>A marking lies on its host's front or back, by where its middle is, or all around it.</summary>
    public MarkSide SideOf(ShapePart marking)
    {
        var behind = MiddleOf(marking).Z - MiddleOf(Parts[marking.Host!.Value]).Z;
        return MathF.Abs(behind) <= BandDepth ? MarkSide.Around : (MarkSide)MathF.Sign(behind);
    }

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
                case "face":
                    face = new ShapeFace(words.Dequeue(), (int)Number(words), Pair(words), Pair(words));
                    break;
                default:
                    if (!Enum.TryParse<PartKind>(kind, ignoreCase: true, out var partKind))
                        throw new InvalidDataException($"\"{line}\" is no line of a character's shape.");
                    parts.Add(Part(words, partKind));
                    break;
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
                part.Kind.ToString().ToLowerInvariant(),
                part.Bone,
                Text(part.Place),
                Text(part.Size),
                bend,
                part.Taper,
                part.Fullness,
                look,
                Hex(part.Ink),
                part.Host
            );
        }
        var (place, size) = (Face.Place, Face.Size);
        Add("face", Face.Bone, Face.Part, place.X, place.Y, size.X, size.Y);
        return text.ToString();

        void Add(params object?[] words) =>
            text.AppendJoin(' ', words.Select(w => Convert.ToString(w, CultureInfo.InvariantCulture))).Append('\n');
    }

    static ShapePart Part(Queue<string> words, PartKind kind) =>
        new(
            words.Dequeue(),
            Vector(words),
            Vector(words),
            Vector(words),
            Number(words),
            Number(words),
            Colour(words),
            kind
        )
        {
            Ink = Colour(words),
            Host = kind is PartKind.Joined or PartKind.Marking ? (int)Number(words) : null,
        };

    static string Hex(int colour) => "#" + colour.ToString("x6");

    static string Text(Vector3 v) => string.Create(CultureInfo.InvariantCulture, $"{v.X} {v.Y} {v.Z}");

    static int Colour(Queue<string> words) => int.Parse(words.Dequeue().AsSpan(1), NumberStyles.HexNumber);

    static float Number(Queue<string> words) => float.Parse(words.Dequeue(), CultureInfo.InvariantCulture);

    static Vector2 Pair(Queue<string> words) => new(Number(words), Number(words));

    static Vector3 Vector(Queue<string> words) => new(Number(words), Number(words), Number(words));
}
