using Server.Features;

namespace Server.Tests;

static partial class FullestPlayer
{
    static void FillPlays(PlayerRecord player)
    {
        player.Scores = player.Scores with
        {
            MaxChain = 99,
            MaxCombo = 9999,
            MaxCoins = 99_999,
            Plays = 999_999,
            Bombs = 9_999_999,
            Best = 999_999_999,
            BestOfWeek = 999_999_999,
            BestOfLastWeek = 999_999_999,
        };
        player.Play = new()
        {
            Token = new('0', 32),
            Mode = Enum.GetValues<PlayMode>()[^1],
            Boosts = 0b111_111,
            Friend = FirstFriend,
            FriendCharacter = 1027,
            Kinds = [.. Tables.Characters.Keys.Take(5)],
            Companion = 1001,
            Since = Now,
            IsInEvent = true,
            IsExtended = true,
        };
    }
}
