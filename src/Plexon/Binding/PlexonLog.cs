namespace Plexon;

/// <summary>Where the SDK writes what went wrong without a caller to tell; may be called from any thread.</summary>
public static class PlexonLog
{
    public static Action<string> Write { get; set; } = Console.Error.WriteLine;
}
