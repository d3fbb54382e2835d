namespace Lumo;

public sealed partial class PieceScript
{
    /// <summary>One line of a block.</summary>
    public sealed class CommandLine
    {
        public CommandLine(string text, int number = 0)
        {
            var words = text.TrimStart();
            Number = number;
            Indent = text.Length - words.Length;
            Args = words.Split(SEP_ARGS);
            Command = Commands.GetValueOrDefault(Args[0], Command.VAR);
            var expression = Command is Command.IF or Command.INTERRUPT ? Args[1..] : Args;
            Expression = string.Concat(expression.Select(static word => word + SEP_ARGS));
        }

        /// <summary>Where the line stands in its text, counted from 1.</summary>
        public int Number { get; }

        public int Indent { get; }

        public Command Command { get; }

        /// <summary>All words, of which the command is word 0.</summary>
        public string[] Args { get; }

        /// <summary>How many words follow the command.</summary>
        public int Count => Args.Length - 1;

        /// <summary>The line's condition or assignment, as the variables read it.</summary>
        public string Expression { get; }

        /// <summary>A word that may be left out.</summary>
        public string? Optional(int index) => index < Args.Length ? Args[index] : null;

        public override string ToString() => string.Join(SEP_ARGS, Args);
    }
}
