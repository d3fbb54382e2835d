namespace Plexon;

/// <summary>Where the SDK writes what went wrong without a caller to tell; may be called from any thread.</summary>
public static class PlexonLog
{
    public static Action<string> Write
    {
        get;
        set => field = text => Try(value, text);
    } = Console.Error.WriteLine;

    /// <summary>
    /// Writes a line and swallows any exception: the caller is often native code, where it would end the process.
    /// </summary>
    static void Try(Action<string> write, string text)
    {
        try
        {
            write(text);
        }
        catch (Exception error)
        {
            Console.Error.WriteLine($"{text} (not logged: {error.Message})");
        }
    }
}
