using Server.Features;

namespace Server.Tests;

static partial class FullestPlayer
{
    /// <summary>An open mission takes more room than a cleared one, and of a ladder only one rung keeps a value.</summary>
    static void FillMissions(PlayerRecord player)
    {
        var (log, missions) = (player.Missions, Tables.Missions);
        var tops = missions.Normal.GroupBy(rung => rung.Condition).Select(ladder => ladder.Last());
        var open = missions.Sheets.SelectMany(sheet => sheet.Panels).Concat(tops).Concat(missions.DailyOn(Today));
        log.Values = open.ToDictionary(mission => mission.Id, mission => Math.Max(mission.Goal - 1, 1L));
        log.Cleared = [.. missions.Normal.Except(tops).Concat(missions.Tutorial).Select(mission => mission.Id)];
        // A player who only ever fights battles is told of no mission.
        log.Untold = [.. missions.All().Select(mission => mission.Id)];
        (log.Day, log.WishDay, log.Sheet) = (Today, Today, missions.Sheets.Length);
        // Yesterday's wish may still be running beside today's.
        var wish = new CharacterWish
        {
            Character = 1027,
            Mission = 9999,
            Value = 9_999_999,
            Until = Now,
            IsUntold = true,
        };
        log.Wishes = [wish, wish];
        player.Bingo = new() { Values = [.. Enumerable.Repeat(999_999L, 9)], Cleared = BingoCard.Complete };
    }

    static void FillLogins(PlayerRecord player) =>
        player.Logins = new()
        {
            Last = Today,
            Day = 7,
            Campaign = 2,
            CampaignDay = 5,
            IsWelcomed = true,
            CampaignRound = Week / 4,
            OpalsToCome = 999,
            OpalDays = 30,
            LastOpals = Today,
        };
}
