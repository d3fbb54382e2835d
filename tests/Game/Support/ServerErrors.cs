using System.Text;

namespace Game.Tests;

/// <summary>Takes a server's log, whose errors count like the game's own.</summary>
sealed class ServerErrors : TextWriter
{
    public override Encoding Encoding => Encoding.UTF8;

    /// <summary>A line is "time level text".</summary>
    public override void WriteLine(string? line)
    {
        if (line?.Split(' ', 3) is [_, "error" or "critical", var text])
            FreshStart.NoteError($"server: {text}");
    }
}
