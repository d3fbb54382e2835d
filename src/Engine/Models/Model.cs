using System.Text;

namespace Engine;

/// <summary>
/// A character's figure, from which any number of models are made. A model is an object with the renderer, an animator
/// and a ball that others bump into; below it "hip" carries the bones by their names, and the face's bone the eyes,
/// "cha_a_eye".
/// </summary>
public sealed class Model(string name, CharacterShape shape, Material? eyes)
{
    const string Ending = ".shape";

    /// <summary>Makes a model at the root of the active scene. It looks towards the viewer.</summary>
    public SceneObject Create()
    {
        var root = new SceneObject(name + "(Clone)");
        new ModelBuilder(shape, new SceneObject("hip", root)).Build(eyes);
        root.AddUncreated(new ModelRenderer());
        root.AddUncreated(new Animator());
        root.AddUncreated(new SphereCollider { Center = new(0, 0.4f, 0), Radius = 0.4f });
        root.Awaken();
        return root;
    }

    /// <summary>Reads a figure. Its eyes are the picture beside it whose name ends in "_eye".</summary>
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
}
