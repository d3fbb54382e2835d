/*
 * Keeps the mission log in the player's record; a new record starts with a fresh one.
 */
namespace Server.Features;

public sealed partial class PlayerRecord
{
    public MissionLog Missions { get; set; } = new();
}
