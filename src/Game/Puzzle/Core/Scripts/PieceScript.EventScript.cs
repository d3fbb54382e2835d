namespace Lumo;

public sealed partial class PieceScript
{
    /// <summary>One block of a script: the lines that answer an event.</summary>
    public sealed class EventScript(Event answered)
    {
        public Event Event { get; } = answered;

        public List<CommandLine> CmdLineList { get; } = [];
    }
}
