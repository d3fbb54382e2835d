using Server.Features;

namespace Server.Tests;

static partial class FullestPlayer
{
    static void FillGacha(PlayerRecord player)
    {
        player.GachaPoints = 999_999;
        var lineups = Tables.Gacha.Boxes.Append(Tables.Gacha.Pickups.MaxBy(lineup => lineup.Copies.Count)!);
        player.GachaBoxes =
        [
            .. lineups.Select(box => new GachaBox
            {
                Box = 1160,
                Drawn = new(box.Copies),
                Week = Week,
            }),
        ];
    }
}
