using System.Text;

namespace Engine;

/// <summary>What comes with the program itself.</summary>
public static class Resources
{
    public static AssetLibrary BuiltIn { get; private set; } = new(new FolderSource(""));

    /// <summary>A built-in thing by its path without an ending, or none.</summary>
    public static T? Load<T>(string path)
        where T : class => BuiltIn.Load<T>(path);

    /// <summary>Frees the built-in things that nobody uses, while the game goes on.</summary>
    public static void FreeUnused()
    {
        BuiltIn.FreeUnused();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
    }

    internal static void Open(IAssetSource source)
    {
        AssetLibrary.Register<string>(
            static (library, path) =>
                (library.Source.Read(path + ".txt") ?? library.Source.Read(path + ".json")) is { } bytes
                    ? Encoding.UTF8.GetString(bytes)
                    : null
        );
        PictureLoaders.Register();
        AssetLibrary.Register(Template.Read);
        AssetLibrary.Register(Model.Read);
        AssetLibrary.Register(AnimationClip.Read);
        AssetLibrary.Register(AnimatorController.Read);
        AssetLibrary.Register(SoundClip.Read);
        BuiltIn = new AssetLibrary(source);
    }
}
