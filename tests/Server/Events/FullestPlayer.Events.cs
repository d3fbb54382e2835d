using Server.Features;

namespace Server.Tests;

static partial class FullestPlayer
{
    static void FillEvents(PlayerRecord player)
    {
        EventStanding standing = new()
        {
            Id = 4,
            Week = Week,
            IsCompleted = true,
            Mission = 20,
            Point = 9_999_999,
            Star = 5,
            Level = 8,
            BossHp = 999,
            Keys = [999, 999, 999],
            ToSend = 999,
            FromFriends = 999,
        };
        (player.Events, player.JoinedEvent, player.EventWeekShown) = (
            [standing with { Week = Week - 1 }, standing],
            standing.Id,
            Week
        );
    }
}
