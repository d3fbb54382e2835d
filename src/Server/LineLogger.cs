using System.Globalization;
using Microsoft.Extensions.Logging;

namespace Server;

/// <summary>Writes one line for each event: time, level, text.</summary>
sealed class LineLogger(TextWriter output) : ILoggerProvider, ILogger
{
    readonly TextWriter _output = TextWriter.Synchronized(output);

    public ILogger CreateLogger(string category) => this;

    public bool IsEnabled(LogLevel level) => level >= LogLevel.Information;

    public IDisposable? BeginScope<T>(T state)
        where T : notnull => null;

    public void Log<T>(LogLevel level, EventId id, T state, Exception? error, Func<T, Exception?, string> format)
    {
        var text = error is null ? format(state, null) : $"{format(state, null)}: {error}";
        var time = DateTime.Now.ToString("HH:mm:ss.fff", CultureInfo.InvariantCulture);
        try
        {
            _output.WriteLine($"{time} {level.ToString().ToLowerInvariant()} {text.ReplaceLineEndings(" | ")}");
            _output.Flush();
        }
        catch (IOException)
        {
            // The disk that the log goes to may be full; the player must still get an answer.
        }
    }

    public void Dispose() { }
}
