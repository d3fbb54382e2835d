/*
 * Reads a story line by line and collects its mistakes as text with file and line. The constructor
 * splits the story into actions and keeps the lines that may hold commands. Then every command in
 * brackets is visited twice: Learn notes labels, variables and loaded things in _known, and Check
 * compares each command with the tables of forms and with what is known. _line and _action say
 * where the reading stands, and both passes depend on them. An empty list means that nothing was
 * found.
 */
using System.Text.RegularExpressions;
using Tamrin.Ralto.Tessel;

namespace Game.Tests;

/// <summary>
/// Finds the mistakes of a story on all its ways, without playing it. The theatre has to be open: it has the stage's
/// points and the reader's variables.
/// </summary>
sealed partial class StoryChecker
{
    /// <summary>
    /// The space in front lets this be added to any list of parameters, even an empty one;
    /// CheckOptions drops the empty parts.
    /// </summary>
    const string Timing = " start duration easing";
    const string Picture = " shift resize wait";

    /// <summary>The parameters of each command, or of a command with its kind. Those with a ! may not be missing.</summary>
    static readonly Dictionary<string, string> Forms = new()
    {
        ["w"] = "",
        ["we"] = "",
        ["c"] = "",
        ["cm"] = "",
        ["ce"] = "",
        ["s"] = "",
        ["select"] = "",
        ["exit"] = "",
        ["echo"] = "",
        ["sync"] = "",
        ["delay"] = "",
        ["goto"] = "",
        ["call"] = "",
        ["event"] = "",
        ["debug varDump"] = "",
        ["debug log"] = "",
        ["wait input"] = "",
        ["wait effect"] = "",
        ["clear message"] = "",
        ["clear effect"] = "",
        ["clear all"] = "",
        ["skip on"] = "",
        ["skip off"] = "",
        ["link"] = "text! index",
        ["focus"] = "alias",
        ["config"] = "wordDelay focusColor nonFocusColor skipButton exitButton",
        ["curtain open"] = "speed pause",
        ["curtain close"] = "speed pause",
        ["curtain opened"] = "",
        ["curtain closed"] = "",
        ["load wait"] = "",
        ["load chara"] = "name! src! pose role" + Picture,
        ["load bg"] = "name! src! part moveScale" + Picture,
        ["load voice"] = "name! src! part! volumeScale wait",
        ["load se"] = "name! src! volumeScale wait",
        ["load bgm"] = "name! src! volumeScale wait",
    };

    /// <summary>The same for what characters and backgrounds can do.</summary>
    static readonly Dictionary<string, string> Moves = new()
    {
        ["set"] = "align pos sort root scale color pose dir",
        ["move"] = "align to" + Timing,
        ["slideIn"] = "align! dir! to" + Timing,
        ["slideOut"] = "dir!" + Timing,
        ["fadeIn"] = "align! color to" + Timing,
        ["fadeOut"] = Timing,
        ["transColor"] = "color!" + Timing,
        ["jump"] = "height!" + Timing,
        ["quake"] = "dx! dy! interval! random" + Timing,
    };

    /// <summary>And for sounds; a voice also names its part.</summary>
    static readonly Dictionary<string, string> Sounds = new()
    {
        ["play"] = "part",
        ["stop"] = "part",
        ["fadeIn"] = "part volume" + Timing,
        ["fadeOut"] = "part" + Timing,
        ["transVolume"] = "part volume!" + Timing,
    };

    /// <summary>How values look. A parameter that isn't here may be any text.</summary>
    static readonly Dictionary<string, string> Values = new()
    {
        ["index sort moveScale volumeScale wordDelay speed start height dx dy interval volume"] = @"-?\d+(\.\d+)?",
        ["duration"] = @"\d+(\.\d+)?|-1",
        ["to pos root scale shift resize"] = @"(-?\d+(\.\d+)?,){2}-?\d+(\.\d+)?",
        ["color focusColor nonFocusColor"] = "[0-9a-f]{8}",
        ["pause wait random skipButton exitButton"] = "true|false",
        ["easing"] = "linear|quadIn|quadOut",
        ["dir"] = "left|right|top|bottom",
    };

    readonly string _file;
    readonly List<(int Number, string Action, string Text)> _lines = [];
    readonly List<string> _mistakes = [];
    readonly HashSet<string> _actions = [];

    /// <summary>Labels as "action:label", loaded things as "kind name", poses and parts behind them.</summary>
    readonly HashSet<string> _known = [];
    /// <summary>
    /// The place that Complain reports. The constructor and ForEachCommand have to move it on
    /// before anything is checked.
    /// </summary>
    int _line;
    string _action = "";

    StoryChecker(string file, string story)
    {
        _file = file;
        foreach (var (index, text) in story.ReplaceLineEndings("\n").Split('\n').Index())
        {
            _line = index + 1;
            // The action is assigned inside the condition, so "---start" makes "start" the current
            // action even when there is nothing to complain about. Headings, lines that begin with
            // # and all that stands before the first heading are not kept.
            if (text.StartsWith("---") && !_actions.Add(_action = text[3..]))
                Complain($"there is another action \"{_action}\"");
            else if (_action != "" && !text.StartsWith("---") && !text.StartsWith('#'))
                _lines.Add((_line, _action, text));
            // In "a [w] b [c" the last [ is at 8 and the last ] at 4, so the bracket is open.
            // Without any brackets both are -1, which is fine.
            if (text.LastIndexOf('[') > text.LastIndexOf(']'))
                Complain("a bracket isn't closed");
        }
    }

    /// <summary>
    /// Learning the whole story first lets a goto lead to a label further down. It also means that
    /// a thing counts as loaded wherever in the file its load stands.
    /// </summary>
    public static List<string> Check(string file, string story)
    {
        var checker = new StoryChecker(file, story);
        checker.ForEachCommand(checker.Learn);
        checker.ForEachCommand(checker.Check);
        return checker._mistakes;
    }

    void ForEachCommand(Action<string[]> act)
    {
        foreach (var (number, action, text) in _lines)
        {
            (_line, _action) = (number, action);
            // Spaces inside quotes become tabs before the words are split, so that text="Go on"
            // stays one word. Whoever reads a value has to turn the tabs back into spaces.
            foreach (Match segment in Segment().Matches(text))
                act(
                    ScriptEngineUtil
                        .EscapeSpecialString(segment.Groups[1].Value, '"', [" "], ["\t"], removeQuotes: true)
                        .Split(' ')
                );
        }
    }

    /// <summary>Notes what a command brings into the story.</summary>
    void Learn(string[] words)
    {
        var options = OptionsOf(words);
        // The label ":end" in the action "start" is kept as "start:end", so two actions may use
        // the same label.
        if (words[0].StartsWith(':'))
            _known.Add($"{_action}{string.Join(' ', words)}");
        else if (words is [['$', ..], "=", ..])
            _known.Add(words[0]);
        else if (words[0] == "load" && options.TryGetValue("name", out var name))
            _known.UnionWith([
                $"{words[1]} {name}",
                $"{words[1]} {name} {options.GetValueOrDefault(words[1] == "chara" ? "pose" : "part", "default")}",
            ]);
    }

    void Check(string[] words)
    {
        if (words[0].StartsWith(':'))
            return;
        // This comes before the cases below, so it also covers variables in conditions and on the
        // right of an assignment.
        foreach (var word in words.Where(word => word.StartsWith('$') && !IsVariable(word)))
            Complain($"nothing has set {word}");
        if (words[0] == "if")
            CheckCondition(words);
        else if (words is not [['$', ..], "=", _, ..])
            CheckCommand(words);
    }

    void CheckCondition(string[] words)
    {
        // In "if $a == 1 then goto end" only "goto end" is checked as a command. The -1 for a
        // missing "then" and a "then" at the very end get the same complaint.
        var then = Array.IndexOf(words, "then");
        if (then < 0 || then == words.Length - 1)
            Complain("there is nothing behind \"then\"");
        else
            CheckCommand(words[(then + 1)..]);
    }

    void CheckCommand(string[] words)
    {
        var (command, word) = (words[0], words.ElementAtOrDefault(1)?.Replace('\t', ' ') ?? "");
        var options = OptionsOf(words);
        if (command is "chara" or "bg" or "voice" or "se" or "bgm")
            CheckDirection(command, word, options);
        else if ((Forms.GetValueOrDefault($"{command} {word}") ?? Forms.GetValueOrDefault(command)) is { } form)
            CheckOptions(options, form);
        else
            Complain($"there is no command \"{command} {word}\"");

        // Forms can't tell whether the target of a command exists, so that is looked up here. goto
        // and link stay within their action, while call names another action. A load without src
        // passes, as CheckOptions has already reported it.
        var isThere = command switch
        {
            "goto" or "link" => _known.Contains($"{_action}:{word}"),
            "call" => _actions.Contains(word),
            "event" => word == "cheer",
            "focus" => word == "" || _known.Contains($"chara {word}"),
            "load" when options.TryGetValue("src", out var source) => IsThere(word, source),
            _ => true,
        };
        // Reading "src" can't fail: a load is only found wanting in the case above that has it.
        if (!isThere)
            Complain($"{command} finds no {(command == "load" ? options["src"] : $"\"{word}\"")}");
    }

    void CheckDirection(string kind, string names, Dictionary<string, string> options)
    {
        var isPicture = kind is "chara" or "bg";
        var method = options.GetValueOrDefault("method", "");
        // The same method can take different parameters for pictures and sounds, fadeIn for
        // example, so the kind decides on the table. Without a form there is nothing to compare
        // the options with, and the check ends.
        if (!(isPicture ? Moves : Sounds).TryGetValue(method, out var form))
        {
            Complain($"there is no method \"{method}\"");
            return;
        }
        // The method is itself written as an option, so it has to be allowed along with those of
        // its form.
        CheckOptions(options, "method " + form);
        // Several names may be joined by commas, and each is checked; "*" names no single thing
        // and is passed over.
        foreach (var name in names.Split(',').Where(static name => name != "*"))
        {
            // A pose or part is looked up only if its owner is known, which keeps one mistake from
            // being reported twice.
            if (!_known.Contains($"{kind} {name}"))
                Complain($"nothing has loaded the {kind} \"{name}\"");
            else if (
                options.GetValueOrDefault(isPicture ? "pose" : "part") is { } part
                && !_known.Contains($"{kind} {name} {part}")
            )
                Complain($"{name} has no {part}");
        }
        if (options.TryGetValue("align", out var point) && Scenes.Need("Points").Child(point) is null)
            Complain($"the stage has no point \"{point}\"");
    }

    void CheckOptions(Dictionary<string, string> options, string form)
    {
        var parameters = form.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // The ! belongs to the form, not to the name: "height!" is looked up and reported as
        // "height".
        foreach (var missing in parameters.Where(name => name.EndsWith('!') && !options.ContainsKey(name[..^1])))
            Complain($"{missing[..^1]}= is missing");
        foreach (var (name, value) in options)
        {
            // A key of Values holds several names. If none fits, the default row has a null value,
            // and any text that isn't empty will do.
            var look = Values.FirstOrDefault(row => row.Key.Split(' ').Contains(name)).Value ?? ".+";
            if (!parameters.Contains(name) && !parameters.Contains(name + "!"))
                Complain($"there is no {name}= here");
            else if (!Regex.IsMatch(value, $"^({look})$"))
                Complain($"{name}= can't be \"{value}\"");
        }
    }

    /// <summary>
    /// "{server}/pictures/a" is looked for as pictures/a.png below build/content. Any other source
    /// is loaded as a resource, as a texture for characters and backgrounds and as a sound for the
    /// rest.
    /// </summary>
    static bool IsThere(string kind, string source) =>
        source.StartsWith("{server}/pictures/")
            ? File.Exists(Path.Combine(Folders.Above("build/content"), source["{server}/".Length..] + ".png"))
        : kind is "chara" or "bg" ? Resources.Load<Texture>(source) is not null
        : Resources.Load<SoundClip>(source) is not null;

    /// <summary>
    /// Names behind "$_MATH." pass unseen. Those behind "$_APP." are asked of the controller, which
    /// is why the theatre has to be open.
    /// </summary>
    bool IsVariable(string word) =>
        _known.Contains(word)
        || word.StartsWith("$_MATH.")
        || word.StartsWith("$_APP.")
            && Scenes.Get<DemoADVController>()!.OnGetVariable(word["$_APP.".Length..]) is not null;

    /// <summary>
    /// Takes the words of the form name=value behind the command. A word with no "=" or with more
    /// than one is left out, and so is the lone "=" of an assignment. Grouping comes first because
    /// ToDictionary throws on a name given twice; the last value wins.
    /// </summary>
    static Dictionary<string, string> OptionsOf(string[] words) =>
        words
            .Skip(1)
            .Select(static word => word.Replace('\t', ' ').Split('='))
            .Where(static pair => pair.Length == 2 && pair[0] != "")
            .GroupBy(static pair => pair[0])
            .ToDictionary(static pairs => pairs.Key, static pairs => pairs.Last()[1]);

    void Complain(string mistake) => _mistakes.Add($"{_file}:{_line}: {mistake}");

    /// <summary>What stands in brackets.</summary>
    [GeneratedRegex(@"\[([^\]]*)\]")]
    private static partial Regex Segment();
}
