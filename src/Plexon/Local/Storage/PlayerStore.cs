using System.Text.Json;

namespace Plexon.Local;

/// <summary>Keeps a player's state in one file, which is replaced as a whole: a kill leaves the old one or the new one.</summary>
sealed class PlayerStore
{
    readonly string path;

    public PlayerStore(string path)
    {
        this.path = path;
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        State = Read();
    }

    public PlayerState State { get; }

    public void Save()
    {
        var next = path + ".next";
        using (var file = File.Create(next))
        {
            JsonSerializer.Serialize(file, State, Json.Form);
            file.Flush(flushToDisk: true);
        }
        File.Move(next, path, overwrite: true);
    }

    PlayerState Read()
    {
        if (!File.Exists(path))
            return new PlayerState();
        try
        {
            return JsonSerializer.Deserialize<PlayerState>(File.ReadAllText(path), Json.Form)!;
        }
        catch (JsonException wrong)
        {
            // Accounts and paid orders may still be read out of it by hand.
            var aside = path + ".broken";
            File.Move(path, aside, overwrite: true);
            PlexonLog.Write($"The platform's state could not be read and lies in {aside}: {wrong.Message}");
            return new PlayerState();
        }
    }
}
