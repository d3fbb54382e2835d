namespace Plexon;

/// <summary>Where the SDK writes what went wrong without a caller to tell; may be called from any thread.</summary>
public static class PlexonLog
{
    public static Action<string> Write
    {
        get;
        set => field = text => Try(value, text);
    } = Console.Error.WriteLine;

    /// <summary>Often a library waits behind the caller, and an exception would end the process there.</summary>
    static void Try(Action<string> write, string text)
    {
        try
        {
            write(text);
        }
        catch (Exception wrong)
        {
            Console.Error.WriteLine($"{text} (not logged: {wrong.Message})");
        }
    }
}
