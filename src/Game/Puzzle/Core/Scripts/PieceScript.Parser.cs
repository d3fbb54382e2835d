namespace Lumo;

public sealed partial class PieceScript
{
    public const string PREFIX_EVENT = "---";
    public const char SEP_LINE = '\n';
    public const char SEP_ARGS = ' ';
    public const char SEP_CSV = ',';
    public const string ARGS_NULL = "null";

    static readonly Dictionary<string, Command> Commands = Enum.GetValues<Command>().ToDictionary(static c => $"{c}");

    public static Dictionary<Event, EventScript> Build(string? baseScript, string? pieceScript, string? skillScript) =>
        [];

    public static Dictionary<Event, EventScript> Build(string script) => [];
}
