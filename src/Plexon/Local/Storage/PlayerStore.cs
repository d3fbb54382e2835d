using System.Text.Json;

namespace Plexon.Local;

/// <summary>Keeps a player's state in one file.</summary>
sealed class PlayerStore
{
    readonly string _path;

    public PlayerStore(string path)
    {
        _path = path;
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        State = Read() ?? new();
    }

    public PlayerState State { get; private set; }

    public void Save() => WholeFile.Write(_path, JsonSerializer.SerializeToUtf8Bytes(State, Json.Form));

    /// <summary>Takes over what another window of the same player has saved.</summary>
    public void Reread() => State = Read() ?? State;

    /// <summary>Saves one change without undoing those of another window. Who is signed in stays each window's own.</summary>
    public void Change(Action<PlayerState> change)
    {
        var signIn = State.SignIn;
        Reread();
        State.SignIn = signIn;
        change(State);
        Save();
    }

    PlayerState? Read()
    {
        if (!File.Exists(_path))
            return null;
        try
        {
            return Json.Read<PlayerState>(_path);
        }
        catch (JsonException error)
        {
            // The damaged file is kept, so that accounts and paid orders can be recovered by hand.
            var aside = _path + ".broken";
            File.Move(_path, aside, overwrite: true);
            PlexonLog.Write($"The platform's state could not be read and lies in {aside}: {error.Message}");
            return null;
        }
    }
}
