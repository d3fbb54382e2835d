namespace Engine;

/// <summary>Where the program keeps its files, by the desktop's conventions or below a folder that was asked for.</summary>
public static class Folders
{
    const string FirstPlayer = "first";

    static string? _data;
    static string? _player;
    static string? _cache;

    /// <summary>What all players of one world share.</summary>
    public static string Data => _data ?? throw NotOpen();

    /// <summary>What belongs to this player alone.</summary>
    public static string Player => _player ?? throw NotOpen();

    /// <summary>This player's files that can be fetched or made again.</summary>
    public static string Cache => _cache ?? throw NotOpen();

    /// <summary>Chooses the folders, makes them and opens the player's preferences.</summary>
    /// <param name="program">The program's name, which its folders carry.</param>
    /// <param name="world">A folder that holds everything, the cache included, instead of the desktop's.</param>
    /// <param name="player">Another player of the same world; letters, digits, "-" and "_".</param>
    public static void Open(string program, string? world = null, string? player = null)
    {
        player ??= FirstPlayer;
        if (player.Length == 0 || !player.All(c => char.IsLetterOrDigit(c) || c is '-' or '_'))
            throw new ArgumentException($"\"{player}\" can't be a player's name: letters, digits, - and _ can.");
        _data = world is null ? Path.Combine(DesktopData, program) : Path.GetFullPath(world);
        _player = Path.Combine(_data, "players", player);
        _cache = Path.Combine(
            world is null ? Path.Combine(DesktopCache, program) : Path.Combine(_data, "cache"),
            player
        );
        PrivateFolder.Create(_data);
        Directory.CreateDirectory(_player);
        Directory.CreateDirectory(_cache);
        Preferences.Open(Path.Combine(_player, "preferences.json"));
    }

    /// <summary>A folder next to the program or next to any folder that it lies in; empty if there is none.</summary>
    public static string Above(string folder)
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at is not null; at = at.Parent)
        {
            if (Directory.Exists(Path.Combine(at.FullName, folder)))
                return Path.Combine(at.FullName, folder);
        }
        return "";
    }

    // The folder may not exist yet on a fresh account; without this option the answer would then be empty.
    static string DesktopData =>
        Environment.GetFolderPath(
            Environment.SpecialFolder.LocalApplicationData,
            Environment.SpecialFolderOption.DoNotVerify
        );

    static string DesktopCache =>
        OperatingSystem.IsLinux()
            ? Environment.GetEnvironmentVariable("XDG_CACHE_HOME") is { Length: > 0 } folder
                ? folder
                : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".cache")
            : Path.GetTempPath();

    static InvalidOperationException NotOpen() => new("The folders have not been chosen yet.");
}
