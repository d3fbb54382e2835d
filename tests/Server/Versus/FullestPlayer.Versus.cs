/*
 * Fills the members for battles and the showdown.
 */
using Server.Features;

namespace Server.Tests;

static partial class FullestPlayer
{
    /// <summary>
    /// Make finds it by reflection, so it must stay static, non-public, named "Fill…" and take one
    /// PlayerRecord.
    /// </summary>
    static void FillBattles(PlayerRecord player)
    {
        player.Battles = new()
        {
            Wins = 99_999,
            Losses = 99_999,
            LastOpponent = LongestMid,
            Pace = 123.456,
            ChallengeMet = Today,
        };
        player.Showdown = new()
        {
            Id = 2,
            Week = Week,
            Team = 2,
            Points = 999_999,
            ResultShown = true,
        };
    }
}
