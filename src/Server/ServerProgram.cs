namespace Server;

/// <summary>
/// "munyora --server [--data DIR] [--until-idle]": the server as a process of its own. A game starts it with
/// "--until-idle", and then it leaves a minute after the last game.
/// </summary>
public static class ServerProgram
{
    static readonly TimeSpan Patience = TimeSpan.FromMinutes(1);

    public static async Task<int> Run(string[] arguments)
    {
        var content = FindContent();
        var options = new GameServerOptions
        {
            DataFolder = ValueOf(arguments, "--data") ?? DefaultDataFolder,
            MasterFolder = Path.Combine(content, "content", "master"),
            PackageFolder = Path.Combine(content, "build", "content", "packages"),
            PictureFolder = Path.Combine(content, "build", "content", "pictures"),
            Patience = arguments.Contains("--until-idle") ? Patience : null,
            Log = Console.Out,
        };
        try
        {
            await using var server = await GameServer.Start(options);
            await server.WaitForEnd();
            return 0;
        }
        catch (Exception mistake) when (mistake is IOException or InvalidDataException)
        {
            await Console.Error.WriteLineAsync($"The server can't start: {mistake.Message}");
            return 1;
        }
    }

    static string DefaultDataFolder =>
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "munyora");

    /// <summary>The folder that holds the game's content lies above the program.</summary>
    static string FindContent()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (folder != null && !Directory.Exists(Path.Combine(folder.FullName, "content", "master")))
            folder = folder.Parent;
        return folder?.FullName
            ?? throw new DirectoryNotFoundException("The folder content/master lies nowhere above the program.");
    }

    static string? ValueOf(string[] arguments, string name)
    {
        var place = Array.IndexOf(arguments, name);
        return place >= 0 && place + 1 < arguments.Length ? arguments[place + 1] : null;
    }
}
