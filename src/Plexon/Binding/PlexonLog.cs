namespace Plexon;

/// <summary>Where the SDK writes what went wrong without a caller to tell; may be called from any thread.</summary>
public static class PlexonLog
{
    public static Action<string> Write
    {
        get;
        set => field = text => Try(() => value(text), text);
    } = Console.Error.WriteLine;

    /// <summary>Takes an exception that has come out of one of the game's own callbacks, or out of a call that can't throw.</summary>
    public static Action<Exception> Report
    {
        get;
        set => field = error => Try(() => value(error), error.ToString());
    } = Console.Error.WriteLine;

    /// <summary>
    /// Writes an entry and swallows any exception: the caller is often native code, where it would end the process.
    /// </summary>
    static void Try(Action write, string text)
    {
        try
        {
            write();
        }
        catch (Exception error)
        {
            Console.Error.WriteLine($"{text} (not logged: {error.Message})");
        }
    }
}
