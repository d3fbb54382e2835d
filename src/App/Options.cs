using System.Globalization;
using Server;

namespace App;

/// <summary>What stands behind "munyora" on the command line.</summary>
sealed class Options
{
    // csharpier-ignore
    static readonly Option[] Table =
    [
        new("--data", "DIR", "play in a world of its own, kept in this folder", (o, text) => o.Data = Path.GetFullPath(text)),
        new("--player", "NAME", "play as another player of the same world", (o, text) => o.Player = text),
        new("--as", "NAME", "in a developer's world: begin as a prepared player", (o, text) => o.Prepared = Preparation(text)),
        new("--server", "", "run the server alone", (o, _) => o.IsServer = true),
        new(ServerProgram.ForGames, "", "with --server: it ends with the last game", (_, _) => { }),
        new("--scene", "NAME", "go to this scene at once, without logo and title", (o, text) => o.Scene = text),
        new("--tap", "A,B", "tap the objects of these names, one after the other", (o, text) => o.Taps = text.Split(',')),
        new("--shot", "FILE", "save a PNG picture of the window, and end", (o, text) => o.Shot = NewFile(text)),
        new("--after", "SECONDS", "the wait before each tap and the picture (1)", (o, text) => o.After = Seconds(text)),
        new("--help", "", "show this list", (o, _) => o.WantsHelp = true),
    ];

    public static string Help =>
        string.Join(Environment.NewLine, Table.Select(row => $"  {$"{row.Name} {row.Value}", -17}{row.Meaning}"));

    public string? Data { get; private set; }

    public string? Player { get; private set; }

    public PreparedStart? Prepared { get; private set; }

    public bool IsServer { get; private set; }

    public string? Scene { get; private set; }

    public string[] Taps { get; private set; } = [];

    public string? Shot { get; private set; }

    public float After { get; private set; } = 1;

    public bool WantsHelp { get; private set; }

    /// <summary>Reads every word, since a mistyped "--data" that was passed over would open the player's real save.</summary>
    /// <exception cref="FormatException">Says which word is wrong.</exception>
    public static Options Read(IEnumerable<string> arguments)
    {
        var options = new Options();
        var words = new Queue<string>(arguments);
        var given = new HashSet<string>();
        while (words.TryDequeue(out var name))
        {
            var option = Array.Find(Table, row => row.Name == name)
                ?? throw new FormatException($"There is no option {name}.");
            if (!given.Add(name))
                throw new FormatException($"{name} is given twice.");
            option.Take(options, option.NeedsValue ? TakeValue(option, words) : "");
        }
        if (options is { Player: not null, Prepared: not null })
            throw new FormatException("--as and --player each name the player, so only one of them can be given.");
        return options;
    }

    static string TakeValue(Option option, Queue<string> words) =>
        words.TryDequeue(out var value) && value.Length > 0 && !value.StartsWith("--")
            ? value
            : throw new FormatException($"{option.Name} wants {option.Value} behind it.");

    static PreparedStart Preparation(string name) =>
        PreparedStart.Names.Contains(name)
            ? new PreparedStart(name)
            : throw new FormatException(
                $"There is no prepared player \"{name}\", only {string.Join(", ", PreparedStart.Names)}."
            );

    static float Seconds(string text) =>
        float.TryParse(text, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out var seconds)
        && float.IsFinite(seconds)
            ? seconds
            : throw new FormatException($"\"{text}\" is no number of seconds.");

    static string NewFile(string text)
    {
        var file = Path.GetFullPath(text);
        return Directory.Exists(Path.GetDirectoryName(file)) && !Directory.Exists(file)
            ? file
            : throw new FormatException($"No file can be written at {file}.");
    }
}
