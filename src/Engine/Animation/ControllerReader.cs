namespace Engine;

/// <summary>Reads the text of an animator's controller.</summary>
sealed class ControllerReader(AssetLibrary library, string path, string text)
{
    const string Any = "*";

    readonly List<AnimatorState> _states = [];
    readonly Dictionary<string, int> _parameters = [];
    readonly Dictionary<string, List<AnimatorTransition>> _transitions = new() { [Any] = [] };

    public AnimatorController Read()
    {
        // Transitions may lead to states further down, so the states come first.
        ForEachLine(
            (words, isIndented) =>
            {
                if (!isIndented && words[0] != Any)
                    AddState(words);
            }
        );
        var from = Any;
        ForEachLine(
            (words, isIndented) =>
            {
                if (isIndented)
                    _transitions[from].Add(Transition(words));
                else
                    from = words[0];
            }
        );
        return new AnimatorController(
            path,
            [.. _states.Select(s => s with { Transitions = [.. _transitions[s.Name]] })],
            [.. _transitions[Any]],
            _parameters
        );
    }

    void ForEachLine(Action<string[], bool> read) =>
        MotionText.Read(path + ".anim", text, (words, isIndented, _) => read(words, isIndented));

    void AddState(string[] words)
    {
        var state = new AnimatorState(words[0]) { Index = _states.Count };
        if (!_transitions.TryAdd(state.Name, []))
            throw new FormatException($"there are two states \"{state.Name}\"");
        _states.Add(state);
        foreach (var word in words.Skip(1))
            _states[^1] = state = With(state, word);
    }

    AnimatorState With(AnimatorState state, string word)
    {
        var (key, value) = Split(word);
        return key switch
        {
            "clip" => WithClip(state, value.Length > 0 ? value : Beside(state.Name)),
            "speed" => state with { Speed = TextValues.Number(value) },
            "tag" => state with { Tag = value },
            "loop" => state with { IsLooping = value != "false" },
            _ => throw new FormatException($"a state has no \"{key}\""),
        };
    }

    AnimatorState WithClip(AnimatorState state, string name) =>
        library.Load<AnimationClip>(name) is { } clip
            ? state with
            {
                Clip = clip,
                IsLooping = clip.IsLooping,
            }
            : throw new FormatException($"there is no clip \"{name}\"");

    string Beside(string name) => path[..(path.LastIndexOf('/') + 1)] + name;

    AnimatorTransition Transition(string[] words)
    {
        var arrow = Array.IndexOf(words, "->");
        if (arrow < 0 || arrow + 1 == words.Length)
            throw new FormatException("a transition out reads \"trigger -> State\"");
        var target = _states.FindIndex(s => s.Name == words[arrow + 1]);
        if (target < 0)
            throw new FormatException($"there is no state \"{words[arrow + 1]}\"");
        var conditions = words[..arrow].Select(Condition).ToArray();
        var (at, fade) = (conditions.Length == 0 ? 1f : 0f, 0f);
        foreach (var word in words.Skip(arrow + 2))
        {
            var (key, value) = Split(word);
            if (key == "at")
                at = TextValues.Number(value);
            else if (key == "fade")
                fade = TextValues.Number(value);
            else
                throw new FormatException($"a transition out has no \"{key}\"");
        }
        return new AnimatorTransition(target, at, fade, conditions);
    }

    AnimatorCondition Condition(string word)
    {
        var test = word.IndexOfAny(['=', '<', '>']);
        if (test < 0)
            return new AnimatorCondition(Parameter(word), '!', 0);
        var value = word[(test + 1)..];
        return new AnimatorCondition(
            Parameter(word[..test]),
            word[test],
            value switch
            {
                "true" => 1,
                "false" => 0,
                _ => TextValues.Number(value),
            }
        );
    }

    int Parameter(string name)
    {
        if (!_parameters.TryGetValue(name, out var index))
            _parameters[name] = index = _parameters.Count;
        return index;
    }

    static (string Key, string Value) Split(string word)
    {
        var equals = word.IndexOf('=');
        return equals < 0 ? (word, "") : (word[..equals], word[(equals + 1)..]);
    }
}
