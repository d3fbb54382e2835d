using System.Globalization;
using System.Text.RegularExpressions;
using Tamrin.Ralto.AssetBundles;
using Tamrin.Ralto.Tessel;
using Xunit;
using static Game.Tests.TestPlay;
using Command = Lumo.PieceScript.Command;
using CommandLine = Lumo.PieceScript.CommandLine;

namespace Game.Tests;

/// <summary>
/// Finds the mistakes of a script in all its branches, without running it. It needs a running play, whose own readers
/// and variables say what is allowed.
/// </summary>
sealed partial class ScriptChecker : IScriptAppVariableConnector
{
    /// <summary>The words of a command that are values.</summary>
    static readonly Dictionary<Command, Range> ValueWords = new()
    {
        [Command.DELAY] = 1..,
        [Command.RANDOM] = 1..,
        [Command.SKILL_START] = 1..2,
        [Command.CHANGE_START] = 1..,
        [Command.CHANGE_EXTRA_START] = 1..,
        [Command.CHANGE_LOTS_START] = 1..,
        [Command.DESTROY_START] = 1..,
        [Command.CHARGE_START] = 1..,
        [Command.BG_EFFECT_START] = 2..3,
        [Command.MARKER] = 2..,
    };

    /// <summary>The words that a command takes at a place.</summary>
    static readonly (Command Command, int Word, string[] Allowed)[] Choices =
    [
        (Command.UNION_START, 2, ["AUTO", "TREE", "LINE", "ONE"]),
        (Command.UNION_START, 3, ["true", "false"]),
        (Command.SPARK_START, 1, ["true", "false"]),
        (Command.SKILL_START, 2, ["true", "false"]),
        (Command.ANIME, 1, ["TAP"]),
        (Command.SE, 2, ["Tap", "Union", "Explode", "Skill"]),
        (Command.VOICE, 1, ["5"]),
        (Command.MARKER, 1, ["arrow1", "arrow2", "counter", "combo", "none"]),
    ];

    readonly string[] _lines;
    readonly ILookup<Command, string> _declared;
    readonly ScriptVariableManager _variables = new SceneObject("ScriptChecker").Add<ScriptVariableManager>();
    readonly PieceController _piece = Scripting.Pieces()[0];
    readonly HashSet<PieceScript.Event> _blocks = [];
    PieceScript.Event? _block;
    int _deepestIndent;

    ScriptChecker(string script, string baseScript)
    {
        _lines = script.ReplaceLineEndings("\n").Split('\n');
        var known = _lines.Concat(baseScript.Split('\n')).Select(static text => new CommandLine(text));
        _declared = known.Where(static line => line.Count > 0).ToLookup(static line => line.Command, NameIn);
        _variables.SetAppVariableConnector(this);
        foreach (var name in _declared[Command.VAR].Append("$RESULT").Where(static name => Local().IsMatch(name)))
            _variables.AssignWithCompute($"{name} = 1");
    }

    /// <summary>Fails with every mistake in the scripts of a folder.</summary>
    public static void CheckFolder(string folder)
    {
        var baseScript = File.ReadAllText(Path.Combine(Folders.Above("content/master/scripts"), "base.txt"));
        var mistakes = Directory
            .GetFiles(Folders.Above(folder), "*.txt")
            .SelectMany(file => Check($"{folder}/{Path.GetFileName(file)}", File.ReadAllText(file), baseScript))
            .ToList();
        Assert.True(mistakes.Count == 0, string.Join('\n', mistakes));
    }

    /// <summary>Fails unless the last line of a script is found to be wrong, and no other. Its lines are parted by "|".</summary>
    /// <param name="complaint">A part of what has to be said of the line.</param>
    public static void CheckMistake(string script, string complaint)
    {
        var mistake = Assert.Single(Check("a.txt", script.Replace('|', '\n'), ""));
        Assert.StartsWith($"a.txt:{script.Split('|').Length}: ", mistake);
        Assert.Contains(complaint, mistake);
    }

    /// <summary>Each mistake as "file:line: what is wrong".</summary>
    static List<string> Check(string file, string script, string baseScript)
    {
        var checker = new ScriptChecker(script, baseScript);
        var mistakes = new List<string>();
        foreach (var (index, text) in checker._lines.Index())
        {
            try
            {
                checker.CheckLine(text);
            }
            catch (Exception mistake)
            {
                mistakes.Add($"{file}:{index + 1}: {mistake.Message}");
            }
        }
        return mistakes;
    }

    public IScriptVariable? OnGetVariable(string key) =>
        Owner.OnGetVariable(key) is null ? null : new ScriptVariableInt(1);

    public bool OnSetVariable(string key, IScriptVariable value) =>
        Owner.OnSetVariable(key, Owner.OnGetVariable(key) ?? value);

    IScriptAppVariableConnector Owner =>
        _block switch
        {
            PieceScript.Event.SKILL or PieceScript.Event.SKILL_END or PieceScript.Event.FINISH => Board.ActiveSkill,
            PieceScript.Event.TUTORIAL => Scenes.Get<TutorialScript>()!,
            _ => _piece,
        };

    static string NameIn(CommandLine line) => line.Args[line.Command == Command.VAR ? 0 : 1];

    static void Need(bool holds, string otherwise)
    {
        if (!holds)
            throw new FormatException(otherwise);
    }

    [GeneratedRegex(@"^\$\$?[A-Za-z]\w*$")]
    private static partial Regex Local();

    [GeneratedRegex(@"\$[$\w.]+")]
    private static partial Regex Variable();

    void CheckLine(string text)
    {
        if (text.StartsWith(PieceScript.PREFIX_EVENT, StringComparison.Ordinal))
            CheckHeader(text.Split(' ')[0][PieceScript.PREFIX_EVENT.Length..]);
        else if (text != "" && _blocks.Count > 0)
            CheckCommand(new CommandLine(text));
    }

    void CheckHeader(string name)
    {
        _block = PieceScript.EventNamed(name);
        _deepestIndent = 0;
        var isFirst = _blocks.Add(_block ?? PieceScript.Event.WAIT);
        Need(_block is not null, $"there is no event {name}");
        Need(isFirst, $"there is a block for {name} already");
    }

    void CheckCommand(CommandLine line)
    {
        var deepest = _deepestIndent;
        _deepestIndent = line.Indent + (line.Command is Command.IF or Command.ELSE ? 2 : 0);
        Need(line.Indent % 2 == 0 && line.Indent <= deepest, "with this indent the line never runs");
        Need(!line.Args.Contains(""), "there is a blank too many");
        Need(PieceScript.HasRightCount(line), $"{line.Command} doesn't take {line.Count} words");
        foreach (var (_, word, allowed) in Choices.Where(choice => choice.Command == line.Command))
            Need(
                word > line.Count || allowed.Contains(line.Args[word]),
                $"word {word} is none of {string.Join(", ", allowed)}"
            );
        if (ValueWords.TryGetValue(line.Command, out var values))
            line.Args.Take(values).ToList().ForEach(word => _variables.ConvertVariableAsFloat(word));
        foreach (
            var name in Variable().Matches(line.Command == Command.VAR ? "" : line.Expression).Select(m => m.Value)
        )
            _variables.ConvertVariable(name);
        CheckWords(line);
    }

    void CheckWords(CommandLine line)
    {
        switch (line.Command)
        {
            case Command.VAR:
                _variables.AssignWithCompute(line.Expression);
                break;
            case Command.IF or Command.INTERRUPT:
                foreach (var comparison in line.Expression.Split(["&&", "||"], StringSplitOptions.None))
                    _variables.VerifyConditional(comparison);
                break;
            case Command.SET:
                Need(
                    PieceScript.EventNamed(line.Args[1]) > PieceScript.Event.WAIT,
                    $"there is no event {line.Args[1]}"
                );
                _piece.Script.ReadTargets(new CommandLine(Variable().Replace($"{line}", "1")), Scripting.Middle);
                PieceScript.ReadOptions(line);
                break;
            case Command.UNION_START or Command.DRAW_LOTS:
                _piece.Script.Text2NumberList(line.Optional(1), []);
                break;
            case >= Command.EXTRA_TIME and <= Command.EXTRA_JAMMER:
                Need(
                    double.TryParse(line.Args[1], CultureInfo.InvariantCulture, out _),
                    "an item takes a plain number"
                );
                break;
            case Command.MOTION:
                Need(ActiveSkillCharacter.Knows(line.Args[1]), $"there is no motion {line.Args[1]}");
                break;
            case Command.TUTORIAL_TARGET_MASK:
                var errors = Scripting.ErrorsOf(() => _piece.Script.Execute(line, Scripting.Middle));
                Need(errors.Count == 0, string.Join(' ', errors));
                break;
            default:
                CheckAssets(line, line.Optional(1) ?? "");
                break;
        }
    }

    void CheckAssets(CommandLine line, string name)
    {
        switch (line.Command)
        {
            case Command.ADD_EFFECT:
                Need(
                    line.Args.Take(2..4).All(static word => int.TryParse(word, out _)),
                    "priority and copies are numbers"
                );
                Need(
                    line.Count > 3 || Template.Load(PieceScript.EffectFolder + name) is not null,
                    $"there is no template {name}"
                );
                break;
            case Command.TUTORIAL_DIALOG_START:
                var page = AssetBundleManager.Instance.LoadAssetAsync<SpriteSheet>(name, line.Args[2]);
                FramesUntil(() => page.IsOver);
                Need(page.GetAsset<SpriteSheet>() is not null, $"there is no page {name} {line.Args[2]}");
                break;
            case Command.ADD_SE:
                var loading = SoundManager.Inst.PreloadSE(name, parmanent: false, isLocal: false);
                FramesUntil(() => loading.HasEnded);
                Need(SoundManager.Inst.GetAudioClip(name) is not null, $"there is no sound {name}");
                break;
            case Command.EFFECT or Command.BG_EFFECT_START:
                var isScenes =
                    PuzzleEffectManager.Inst!.Object.Child(name)?.Get<SceneEffect>() is not null
                    || _block == PieceScript.Event.TUTORIAL && name == "TutorialGauge";
                Need(isScenes || _declared[Command.ADD_EFFECT].Contains(name), $"no ADD_EFFECT names {name}");
                break;
            case Command.SE:
                var isPlays = Regex.IsMatch(name, @"^se_\d+$") && SoundManager.Inst.GetAudioClip(name) is not null;
                Need(isPlays || _declared[Command.ADD_SE].Contains(name), $"no ADD_SE names {name}");
                break;
        }
    }
}
