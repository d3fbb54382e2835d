/*
 * Reads the prepared players from their JSON files when they are first asked for, then keeps the
 * map, checking character, mission and bingo ids on the way.
 */
namespace Server.Master;

public sealed partial class MasterData
{
    /// <summary>By the name of the file.</summary>
    public IReadOnlyDictionary<string, PreparedPlayer> PreparedPlayers =>
        field ??= FilesIn("players", "*.json")
            .ToDictionary(name => Path.GetFileNameWithoutExtension(name), ReadPreparedPlayer);

    PreparedPlayer ReadPreparedPlayer(string name)
    {
        var file = Open<PreparedPlayer>(name);
        var player = file.Content;
        file.CheckIds(player.Characters.Select(character => character.Id), ".characters", Characters.ContainsKey);
        file.CheckIds(player.ClearedMissions, ".clearedMissions", id =>
            Missions.All().Any(mission => mission.Id == id)
        );
        // Cells count from 1 here, and PreparedPlayer subtracts 1 when it clears them, so 0 must
        // not pass.
        file.CheckIds(player.ClearedBingoCells, ".clearedBingoCells", cell => cell >= 1 && cell <= Bingo.Cells.Length);
        return player;
    }
}
