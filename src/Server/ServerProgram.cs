namespace Server;

/// <summary>
/// "munyora --server [--data DIR]": the server as a process of its own. It ends soon after the last game.
/// </summary>
public static class ServerProgram
{
    /// <summary>
    /// What a game adds when it starts the server, and what the server then tells every game that connects.
    /// </summary>
    public const string ForGames = "--for-games";

    /// <summary>On Windows the server's program can't be built anew while it runs, so there it ends before a build gives up.</summary>
    static readonly TimeSpan IdleTimeout = OperatingSystem.IsWindows()
        ? TimeSpan.FromSeconds(5)
        : TimeSpan.FromMinutes(1);

    public static async Task<int> Main(string[] arguments)
    {
        try
        {
            var options = GameServerOptions.ForWorld(ValueOf(arguments, "--data") ?? DefaultDataFolder);
            await using var server = await GameServer.Start(
                options with
                {
                    IdleTimeout = IdleTimeout,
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
            return 1;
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
