using Server.Features;

namespace Server.Tests;

/// <summary>The commands around a battle as a client sends them.</summary>
public static class Battles
{
    public static Task<GameReply> EnterLobby(
        this GameClient player,
        EntryType type = EntryType.Random,
        int friend = 0
    ) => player.Send("MultiPlay/entry", ("TYPE", (int)type), ("HIGH_SCORE", 0), ("OPPONENT_USER_ID", friend));

    public static Task<GameReply> Check(this GameClient player) => player.Send("MultiPlay/check");

    /// <summary>A command about a challenge, such as "setFriendNominee", with the keys of both sides or of one.</summary>
    public static Task<GameReply> Nominate(
        this GameClient player,
        string command,
        string? from = null,
        string? to = null
    ) =>
        player.Send(
            $"MultiPlay/{command}",
            GameClient.Values(
                $"{(from is null ? "" : $"NOMINATOR_MID={from}")}&{(to is null ? "" : $"NOMINEE_MID={to}")}"
            )
        );

    public static Task<GameReply> EndBattle(this GameClient player, bool isWin)
    {
        var slots = Enumerable.Range(1, 5).Select(static n => $"CHARACTER_UNION{n}=20&CHARACTER_SPARK{n}=10");
        var figures =
            $"BOMB_EXPLODE_COUNT=28&CHAIN_COUNT=20&COMBO_COUNT=25&SEND_SHIELD_COUNT=30&IS_WIN={(isWin ? 1 : 0)}";
        return player.Try("Puzzle/endBattle", GameClient.Values($"{figures}&{string.Join('&', slots)}"));
    }

    /// <summary>A frame of the battle that a check has told of.</summary>
    public static BattleFrame Frame(this GameReply check, string mid, string command, BoardState? state = null) =>
        new(check.Int("LOBBY.POOL_ID"), check.Int("LOBBY.GAME_ID"), mid, command, Data: state ?? BoardState.None);
}
