namespace Server;

/// <summary>
/// "munyora --server [--data DIR]": the server as a process of its own.
/// </summary>
public static class ServerProgram
{
    /// <summary>
    /// What a game adds when it starts the server, and what the server then tells every game that connects.
    /// </summary>
    public const string ForGames = "--for-games";

    /// <summary>What a server that can't start ends with.</summary>
    public enum Failure
    {
        /// <summary>A file of the world or of the tables makes no sense.</summary>
        BadFile = 1,

        /// <summary>A file may not be read or written.</summary>
        NoAccess = 2,

        /// <summary>The world has a server already, or the disk doesn't answer.</summary>
        NoWorld = 3,
    }

    public static async Task<int> Main(string[] arguments)
    {
        try
        {
            var options = GameServerOptions.ForWorld(ValueOf(arguments, "--data") ?? DefaultDataFolder);
            await using var server = await GameServer.Start(
                options with
                {
                    BelongsToGames = arguments.Contains(ForGames),
                    Log = Console.Out,
                }
            );
            await server.WaitForEnd();
            return 0;
        }
        catch (Exception mistake) when (mistake is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            var remedy =
                mistake is UnauthorizedAccessException ? " Make the world's files your own, and writable." : "";
            await Console.Error.WriteLineAsync($"The server can't start: {mistake.Message}{remedy}");
            return (int)(
                mistake switch
                {
                    UnauthorizedAccessException => Failure.NoAccess,
                    InvalidDataException => Failure.BadFile,
                    _ => Failure.NoWorld,
                }
            );
        }
    }

    // On a fresh user account the data folder may not exist yet, and without DoNotVerify its path would be empty.
    static string DefaultDataFolder =>
        Path.Combine(
            Environment.GetFolderPath(
                Environment.SpecialFolder.LocalApplicationData,
                Environment.SpecialFolderOption.DoNotVerify
            ),
            "munyora"
        );

    static string? ValueOf(string[] arguments, string name)
    {
        var place = Array.IndexOf(arguments, name);
        return place >= 0 && place + 1 < arguments.Length ? arguments[place + 1] : null;
    }
}
