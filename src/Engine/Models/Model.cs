using System.Numerics;
using System.Text;
using Engine.Characters;

namespace Engine;

/// <summary>
/// A character's figure, from which any number of models are made. A model is an object with the renderer, an animator
/// and a ball to touch; below it "hip" carries the bones by their names, and the face's bone the eyes, "cha_a_eye".
/// </summary>
public sealed class Model
{
    const string Ending = ".shape";

    readonly string _name;
    readonly CharacterShape _shape;
    readonly Dictionary<string, ModelMesh> _bodies;
    readonly ModelMesh _face;
    readonly Material? _eyes;

    Model(string name, CharacterShape shape, Material? eyes)
    {
        (_name, _shape, _eyes) = (name, shape, eyes);
        _bodies = shape.Parts.Select(part => part.Bone).Distinct().ToDictionary(b => b, b => Sculptor.Body(shape, b));
        _face = Sculptor.Face(shape);
    }

    /// <summary>Makes a model below a parent, or at the root of the active scene. It looks towards the viewer.</summary>
    public SceneObject Create(SceneObject? parent = null)
    {
        var root = new SceneObject(_name + "(Clone)", parent);
        var hip = new SceneObject("hip", root);
        foreach (var bone in _shape.Bones)
            AddBone(hip, bone);
        AddEyes(hip);
        root.AddUncreated(new ModelRenderer());
        root.AddUncreated(new Animator());
        root.AddUncreated(new SphereCollider { Center = new(0, 0.4f, 0), Radius = 0.4f });
        root.Awaken();
        return root;
    }

    internal static Model? Read(AssetLibrary library, string path)
    {
        if (library.Source.Read(path + Ending) is not { } text)
            return null;
        var folder = path[..(path.LastIndexOf('/') + 1)];
        var eyes = library.Source.Files.FirstOrDefault(f => f.StartsWith(folder + "cha_") && f.EndsWith("_eye.png"));
        return new Model(
            path[folder.Length..],
            CharacterShape.Parse(Encoding.UTF8.GetString(text)),
            eyes is null ? null : library.Load<Material>(Path.ChangeExtension(eyes, null))
        );
    }

    void AddBone(SceneObject hip, ShapeBone bone)
    {
        var made = new SceneObject(bone.Name, bone.Parent == "" ? hip : hip.Find(bone.Parent));
        made.Place.LocalPosition = bone.Place;
        if (_bodies.TryGetValue(bone.Name, out var mesh))
            made.AddUncreated(new ModelPart { Mesh = mesh });
    }

    /// <summary>The face lies on a part of one bone and may move with another.</summary>
    void AddEyes(SceneObject hip)
    {
        var skin = _shape.Parts[_shape.Face.Part].Bone;
        var eyes = new SceneObject($"cha_{char.ToLowerInvariant(_shape.Body)}_eye", hip.Find(_shape.Face.Bone));
        eyes.Place.LocalPosition = PlaceOf(skin) - PlaceOf(_shape.Face.Bone);
        eyes.AddUncreated(new ModelPart { Mesh = _face, Material = _eyes });
    }

    /// <summary>Where a bone is while nothing has moved.</summary>
    Vector3 PlaceOf(string name) =>
        _shape.Bones.FirstOrDefault(bone => bone.Name == name) is { } found
            ? found.Place + PlaceOf(found.Parent)
            : Vector3.Zero;
}
