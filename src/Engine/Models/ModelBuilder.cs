using System.Numerics;

namespace Engine;

/// <summary>Hangs the bones, parts and marks of a figure below a model's hip.</summary>
sealed class ModelBuilder(CharacterShape shape, SceneObject hip)
{
    /// <summary>A marking whose middle is no farther than this before or behind its part's goes all around it.</summary>
    const float BandDepth = 0.005f;

    readonly Dictionary<ShapePart, ModelPart> _made = [];

    public void Build(Material? eyes)
    {
        foreach (var bone in shape.Bones)
        {
            var made = new SceneObject(bone.Name, bone.Parent == "" ? hip : Bone(bone.Parent));
            made.Place.LocalPosition = bone.Place;
        }
        foreach (var part in shape.Parts.Where(part => !part.IsMarking))
            AddPart(part);
        foreach (var marking in shape.Parts.Where(part => part.IsMarking))
            AddMarking(marking);
        AddEyes(shape.Face, eyes);
    }

    void AddPart(ShapePart part)
    {
        var main = shape.Parts[shape.Face.Part];
        var made = new ModelPart
        {
            Shape = part,
            Color = ColorOf(part.Colour),
            Ink = ColorOf(part.Ink),
            IsMain = part == main,
            FromMain = MiddleOf(part) - MiddleOf(main),
        };
        _made[part] = made;
        Bone(part.Bone).AddUncreated(made);
    }

    /// <summary>A marking lies on the last part before it on the same bone, or else on the part with the face.</summary>
    void AddMarking(ShapePart marking)
    {
        var under = shape
            .Parts.TakeWhile(part => part != marking)
            .LastOrDefault(part => !part.IsMarking && part.Bone == marking.Bone)
            ?? shape.Parts[shape.Face.Part];
        var behind = MiddleOf(marking).Z - MiddleOf(under).Z;
        var mark = new ModelMark
        {
            Part = _made[under],
            Side = MathF.Abs(behind) <= BandDepth ? MarkSide.Around : (MarkSide)MathF.Sign(behind),
            Spot = marking,
            Color = ColorOf(marking.Colour),
        };
        Bone(marking.Bone).AddUncreated(mark);
    }

    /// <summary>The face lies on a part of one bone and may move with another.</summary>
    void AddEyes(ShapeFace face, Material? eyes)
    {
        var skin = shape.Parts[face.Part];
        var made = new SceneObject($"cha_{char.ToLowerInvariant(shape.Body)}_eye", Bone(face.Bone));
        made.Place.LocalPosition = PlaceOf(skin.Bone) - PlaceOf(face.Bone);
        var corner = face.Place - face.Size / 2;
        var area = new Rect(corner.X, corner.Y, face.Size.X, face.Size.Y);
        made.AddUncreated(
            new ModelMark
            {
                Part = _made[skin],
                Area = area,
                Material = eyes,
            }
        );
    }

    SceneObject Bone(string name) =>
        hip.Find(name) ?? throw new InvalidDataException($"The figure has no bone \"{name}\".");

    Vector3 MiddleOf(ShapePart part) => PlaceOf(part.Bone) + part.Place;

    /// <summary>Where a bone is while nothing has moved.</summary>
    Vector3 PlaceOf(string name) =>
        shape.Bones.FirstOrDefault(bone => bone.Name == name) is { } found
            ? found.Place + PlaceOf(found.Parent)
            : Vector3.Zero;

    static Color ColorOf(int rgb) => new Color32((byte)(rgb >> 16), (byte)(rgb >> 8), (byte)rgb);
}
