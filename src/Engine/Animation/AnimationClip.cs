using System.Text;

namespace Engine;

/// <summary>
/// A motion, read from a ".clip" file: keyed tracks on the objects below an animator, and calls on its time line.
/// <code>
/// clip loop length=0.5         # both optional; without a length it ends with the last key
/// Window                       # an object, found like @Window in a template; "." is the animator's own
///   scale 0:0.7 out 0.2:1.1 smooth 0.3:1
///   +y 0:-40 0.3:0             # "+" adds to the template's value
///   alpha 0:0 0.1:1
///   Image.FillAmount 0:0 0.5:1 # a number of any component
/// 0.2 PlaySE 3                 # calls a method of a component on the animator's object
/// </code>
/// A word such as "out" holds for all keys behind it.
/// </summary>
public sealed class AnimationClip
{
    internal AnimationClip(string path, ClipReader content)
    {
        Path = path;
        (Length, IsLooping, Tracks, Events) = (
            content.Length,
            content.IsLooping,
            [.. content.Tracks],
            [.. content.Events]
        );
    }

    public string Path { get; }

    public string Name => Path[(Path.LastIndexOf('/') + 1)..];

    /// <summary>The seconds that one round takes.</summary>
    public float Length { get; }

    public bool IsLooping { get; }

    public Track[] Tracks { get; }

    public ClipEvent[] Events { get; }

    internal string File => Path + ".clip";

    internal static AnimationClip? Read(AssetLibrary library, string path) =>
        library.Source.Read(path + ".clip") is { } bytes
            ? new AnimationClip(path, new ClipReader(path + ".clip", Encoding.UTF8.GetString(bytes)))
            : null;
}
