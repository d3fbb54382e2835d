using System.Text;

namespace Engine;

/// <summary>
/// The states of an animator and what leads from one to another, read from an ".anim" file; the first state is where it
/// begins.
/// <code>
/// Closed clip=Curtain/Closed              # a state; "clip" alone means the clip of its own name beside this file
///   open -> Opening fade=0.1              # when the trigger "open" is set, which that takes back
///   level>3 done=true -> Closing          # when numbers and switches are so
/// Opening clip=Curtain/Open speed=2 tag=busy
///   -> Opened                             # when the clip has played once; at=3: three times
/// *
///   reset -> Closed                       # from any state, itself included
/// </code>
/// </summary>
public sealed class AnimatorController
{
    readonly Dictionary<string, int> _parameters;
    PoseLayout? _layout;

    internal AnimatorController(
        string path,
        AnimatorState[] states,
        AnimatorTransition[] fromAny,
        Dictionary<string, int> parameters
    )
    {
        (Path, States, FromAny, _parameters) = (path, states, fromAny, parameters);
        Clips = [.. states.Select(s => s.Clip).OfType<AnimationClip>().Distinct()];
        Triggers =
        [
            .. states
                .SelectMany(s => s.Transitions)
                .Concat(fromAny)
                .SelectMany(transition => transition.Conditions)
                .Where(c => c.IsTrigger)
                .Select(c => c.Parameter)
                .Distinct(),
        ];
    }

    public string Path { get; }

    public AnimatorState[] States { get; }

    /// <summary>All clips, in the order of the states.</summary>
    public AnimationClip[] Clips { get; }

    /// <summary>Names of all triggers, switches and numbers.</summary>
    public IReadOnlyCollection<string> Parameters => _parameters.Keys;

    /// <summary>Numbers of the parameters that are triggers.</summary>
    internal int[] Triggers { get; }

    internal AnimatorTransition[] FromAny { get; }

    internal PoseLayout Layout => _layout ??= new PoseLayout(States);

    /// <summary>The same states with other clips, by the names of those that they replace.</summary>
    public AnimatorController With(IReadOnlyDictionary<string, AnimationClip> clips)
    {
        var states = States.Select(s =>
            s.Clip is not null && clips.TryGetValue(s.Clip.Name, out var clip) ? s with { Clip = clip } : s
        );
        return new AnimatorController(Path, [.. states], FromAny, _parameters);
    }

    public AnimatorState? Find(string state)
    {
        return Array.Find(States, s => s.Name == state);
    }

    /// <summary>The number of a parameter, or -1.</summary>
    internal int IndexOf(string parameter) => _parameters.GetValueOrDefault(parameter, -1);

    internal static AnimatorController? Read(AssetLibrary library, string path) =>
        library.Source.Read(path + ".anim") is { } bytes
            ? new ControllerReader(library, path, Encoding.UTF8.GetString(bytes)).Read()
            : null;
}
