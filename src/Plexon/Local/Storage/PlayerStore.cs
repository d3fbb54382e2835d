using System.Text.Json;

namespace Plexon.Local;

/// <summary>
/// Keeps a player's state, without which nothing leads to the player's account. It lies in two files: the second is
/// written after the first, and counts only when the first can't be read.
/// </summary>
sealed class PlayerStore
{
    readonly string[] _paths;

    public PlayerStore(string path)
    {
        _paths = [path, Path.ChangeExtension(path, ".copy.json")];
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        if (!Path.Exists(path) && Path.Exists(_paths[1]))
            PlexonLog.Write($"{path} is gone, and its copy takes its place.");
        State = Read() ?? new();
    }

    /// <summary>What <see cref="Change"/> has saved. Only who is signed in may differ from the files.</summary>
    public PlayerState State { get; private set; }

    /// <summary>There are files, but none that can be read: somebody has played, and nobody knows who.</summary>
    public bool IsLost => Array.Exists(_paths, Path.Exists) && Read() is null;

    /// <summary>Takes over what another window of the same player has saved.</summary>
    public void Reread() => State = Read() ?? State;

    /// <summary>
    /// Saves one change without undoing those of another window. Who is signed in stays each window's own. If the disk
    /// doesn't take the change, this throws, and there was none.
    /// </summary>
    public void Change(Action<PlayerState> change)
    {
        var next = Read() ?? Json.Copy(State);
        next.SignIn = State.SignIn;
        change(next);
        Write(_paths[0], next);
        State = next;
        try
        {
            Write(_paths[1], next);
        }
        catch (Exception error) when (IsFromDisk(error))
        {
            PlexonLog.Write($"The player's state has no new copy: {error.Message}");
        }
    }

    public static bool IsFromDisk(Exception error) => error is IOException or UnauthorizedAccessException;

    PlayerState? Read() => _paths.Select(static path => Read(path, out _)).FirstOrDefault(static s => s is not null);

    /// <param name="fault">Why a file that is there can't be read.</param>
    static PlayerState? Read(string path, out string? fault)
    {
        fault = null;
        try
        {
            return Path.Exists(path) ? SealedJson.Read<PlayerState>(path) : null;
        }
        catch (Exception error) when (error is JsonException || IsFromDisk(error))
        {
            fault = error.Message;
            return null;
        }
    }

    static void Write(string path, PlayerState state)
    {
        Read(path, out var fault);
        if (fault is not null)
            PutAside(path, fault);
        SealedJson.Write(path, state);
    }

    /// <summary>Keeps a damaged file, so that accounts and paid orders can still be recovered from it by hand.</summary>
    static void PutAside(string path, string fault)
    {
        var number = 1;
        while (Path.Exists($"{path}.damaged{number}"))
            number++;
        // This moves files as well.
        Directory.Move(path, $"{path}.damaged{number}");
        PlexonLog.Write($"{path} was damaged and is made anew; the old one is kept as .damaged{number}: {fault}");
    }
}
