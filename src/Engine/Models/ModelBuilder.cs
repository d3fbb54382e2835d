namespace Engine;

/// <summary>Hangs the bones, parts and marks of a figure below a model's hip.</summary>
sealed class ModelBuilder(CharacterShape shape, SceneObject hip)
{
    readonly Dictionary<int, ModelPart> _made = [];

    public void Build(Material? eyes)
    {
        foreach (var bone in shape.Bones)
        {
            var made = new SceneObject(bone.Name, bone.Parent == "" ? hip : Bone(bone.Parent));
            made.Place.LocalPosition = bone.Place;
        }
        foreach (var (number, part) in shape.Parts.Index())
        {
            if (part.Kind == PartKind.Marking)
                AddMarking(part);
            else
                AddPart(part, number);
        }
        AddEyes(shape.Face, eyes);
    }

    void AddPart(ShapePart part, int number)
    {
        var made = new ModelPart
        {
            Shape = part,
            Color = Color.FromRgb(part.Colour),
            Ink = Color.FromRgb(part.Ink),
            IsMain = number == shape.Face.Part,
            Order = new PartOrder(shape, number),
            Host = part.Host is { } host ? _made[host] : null,
        };
        _made[number] = made;
        Bone(part.Bone).AddUncreated(made);
    }

    void AddMarking(ShapePart marking)
    {
        var mark = new ModelMark
        {
            Part = _made[marking.Host!.Value],
            Side = shape.SideOf(marking),
            Spot = marking,
            Color = Color.FromRgb(marking.Colour),
        };
        Bone(marking.Bone).AddUncreated(mark);
    }

    /// <summary>The face lies on a part of one bone and may move with another.</summary>
    void AddEyes(ShapeFace face, Material? eyes)
    {
        var made = new SceneObject($"cha_{char.ToLowerInvariant(shape.Body)}_eye", Bone(face.Bone));
        made.Place.LocalPosition = shape.PlaceOf(shape.Main.Bone) - shape.PlaceOf(face.Bone);
        var corner = face.Place - face.Size / 2;
        var area = new Rect(corner.X, corner.Y, face.Size.X, face.Size.Y);
        made.AddUncreated(
            new ModelMark
            {
                Part = _made[face.Part],
                Area = area,
                Material = eyes,
            }
        );
    }

    SceneObject Bone(string name) =>
        hip.Find(name) ?? throw new InvalidDataException($"The figure has no bone \"{name}\".");
}
