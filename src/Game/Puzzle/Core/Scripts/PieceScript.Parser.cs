/*
 * Turns script text into blocks by event. A header such as "---TAP" opens a block, and the lines
 * after it become its CommandLines until the next header. Reading also has a side effect: ADD_SE
 * and ADD_EFFECT lines reserve sounds and register effects at once, before any block runs. The
 * three-layer Build reads each text by itself and merges the results.
 */
using System.Globalization;

namespace Lumo;

public sealed partial class PieceScript
{
    public const string PREFIX_EVENT = "---";
    public const char SEP_LINE = '\n';
    public const char SEP_ARGS = ' ';
    public const char SEP_CSV = ',';

    /// <summary>Stands for a word that is left out before one that is given.</summary>
    public const string ARGS_NULL = "null";

    public const string EffectFolder = "Screens/Puzzle/Effects/";

    /// <summary>
    /// Names match exactly, including case. Enum.TryParse would also accept numbers such as "3".
    /// </summary>
    static readonly Dictionary<string, Event> Events = Enum.GetValues<Event>().ToDictionary(static e => $"{e}");
    static readonly Dictionary<string, Command> Commands = Enum.GetValues<Command>().ToDictionary(static c => $"{c}");

    /// <summary>The blocks of three layers, of which a later one replaces whole blocks of those before it.</summary>
    public static Dictionary<Event, EventScript> Build(string? baseScript, string? pieceScript, string? skillScript)
    {
        var blocks = new Dictionary<Event, EventScript>();
        foreach (var layer in (ReadOnlySpan<string?>)[baseScript, pieceScript, skillScript])
        {
            // A replaced block has still been read, so the sounds and effects that it declares
            // stay declared.
            foreach (var (answered, block) in Build(layer ?? ""))
                blocks[answered] = block;
        }
        return blocks;
    }

    /// <summary>The blocks of one text. The sounds and effects that it declares are loaded with the play.</summary>
    public static Dictionary<Event, EventScript> Build(string script)
    {
        var blocks = new Dictionary<Event, EventScript>();
        EventScript? block = null;
        // Empty lines are counted though they are skipped below, so the numbers in messages fit
        // the text.
        foreach (var (index, text) in script.Replace("\r", "").Split(SEP_LINE).Index())
        {
            if (text.StartsWith(PREFIX_EVENT, StringComparison.Ordinal))
            {
                // An unknown event gives null, which drops the lines up to the next header. Lines
                // before the first header are dropped likewise.
                block = ReadHeader(text);
                // Replacing a block is for a later layer. Within one text, a second block for the
                // same event stops the build.
                if (block is not null && !blocks.TryAdd(block.Event, block))
                    throw new ScriptException($"line {index + 1}: there is a block for {block.Event} already");
            }
            else if (text.Length > 0 && block is not null)
            {
                var line = new CommandLine(text, index + 1);
                block.CmdLineList.Add(line);
                Declare(line);
            }
        }
        return blocks;
    }

    /// <summary>The event of exactly that name, or none.</summary>
    public static Event? EventNamed(string name) => Events.TryGetValue(name, out var named) ? named : null;

    static EventScript? ReadHeader(string text)
    {
        // Only the first word names the event, so further words in a header have no effect.
        if (EventNamed(text.Split(SEP_ARGS)[0][PREFIX_EVENT.Length..]) is { } answered)
            return new EventScript(answered);
        Log.Error("定義されていないイベントが指定されました。 > " + text);
        return null;
    }

    static void Declare(CommandLine line)
    {
        if (line is { Command: Command.ADD_SE, Args: [_, var sound, ..] })
            PuzzleResourceAdapter.Reserved.Add(sound);
        else if (line is { Command: Command.ADD_EFFECT, Args: [_, var effect, ..] })
            DeclareEffect(effect, line);
    }

    static void DeclareEffect(string name, CommandLine line)
    {
        // The first declaration of a name wins; a later one can't change its priority or pool
        // size.
        if (PuzzleEffectManager.Inst is not { } effects || effects.Contains(name))
            return;
        // These words must be plain integers, as variables aren't consulted here. Anything else
        // throws out of Build.
        var priority = ReadInteger(line.Optional(2) ?? "0");
        var poolSize = ReadInteger(line.Optional(3) ?? "1");
        var parent = Scenes.Find("CharacterCamera")?.Child("Effect");
        // With a package, the effect comes from that asset bundle. Otherwise its template is
        // looked up in EffectFolder, and nothing is added if there is none.
        if (line.Optional(4) is { Length: > 0 } package)
            effects.AddEffectFromAssetBundle(name, package, name, priority, poolSize, parent);
        else if (Template.Load(EffectFolder + name) is { } template)
            effects.AddEffect(name, template, priority, poolSize, parent);
    }

    static int ReadInteger(string word) => int.Parse(word, NumberStyles.Integer, CultureInfo.InvariantCulture);
}
