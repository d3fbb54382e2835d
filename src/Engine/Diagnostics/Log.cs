using System.Globalization;

namespace Engine;

/// <summary>The program's log: one event a line on standard output, as "time level text".</summary>
public static class Log
{
    /// <summary>How long the program's end waits for lines that nobody takes.</summary>
    static readonly TimeSpan LongestFlush = TimeSpan.FromSeconds(1);

    static readonly Lock Gate = new();
    static Task _written = Task.CompletedTask;

    static Log()
    {
        AppDomain.CurrentDomain.ProcessExit += static (_, _) => Flush();
        AppDomain.CurrentDomain.UnhandledException += static (_, _) => Flush();
    }

    /// <summary>Told of every event, on the thread that logs it.</summary>
    public static event Action<LogKind, string, string>? Written;

    public static void Info(string text) => Write(LogKind.Log, text);

    public static void Warning(string text) => Write(LogKind.Warning, text, Environment.StackTrace);

    public static void Error(string text) => Write(LogKind.Error, text, Environment.StackTrace);

    public static void Exception(Exception exception, string? during = null)
    {
        var text = $"{exception.GetType().Name}: {exception.Message}";
        Write(LogKind.Exception, during is null ? text : $"{during}: {text}", exception.StackTrace ?? "");
    }

    /// <summary>
    /// Adds a line as it is, such as one that another program has logged. It is written beside the game, which neither a full
    /// disk must stop nor a console of Windows, which takes nothing from the click into it until a key is pressed.
    /// </summary>
    public static void Pass(string line)
    {
        lock (Gate)
            _written = _written.ContinueWith(_ => Console.WriteLine(line), TaskScheduler.Default);
    }

    /// <summary>Throws nothing, even if the last line was refused.</summary>
    static void Flush() => Task.WaitAny([_written], LongestFlush);

    static void Write(LogKind kind, string text, string stack = "")
    {
        var time = DateTime.Now.ToString("HH:mm:ss.fff", CultureInfo.InvariantCulture);
        var trace = kind == LogKind.Exception && stack.Length > 0 ? "\n" + stack : "";
        Pass($"{time} {kind.ToString().ToLowerInvariant()} {text.Replace("\n", " ")}{trace}");
        Written?.Invoke(kind, text, stack);
    }
}
