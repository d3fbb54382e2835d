namespace Server.Tests;

/// <summary>A play's commands as a client sends them. A text like "BOOST1=1" names what differs from a plain play.</summary>
static class Plays
{
    const string NoBoosts = "PLAY_MODE=1&BOOST1=0&BOOST2=0&BOOST3=0&BOOST4=0&BOOST5=0&BOOST6=0";

    const string Figures =
        "SCORE=10000&COIN=200&USER_EXP=100&BOMB_COUNT=30&BOMB_EXPLODE_COUNT=28&FEVER_COUNT=1&CHAIN_COUNT=20"
        + "&COMBO_COUNT=25&USE_SKILL_COUNT=2&MAX_UNION_ONCE=7&MAX_CHAIN=6&MAX_COMBO=12";

    public static Task<GameReply> StartPlay(this GameClient player, string differences = "") =>
        player.Try("Puzzle/start", GameClient.Values($"{NoBoosts}&FRIEND_ID=0&FRIEND_CHARACTER_ID=0&{differences}"));

    /// <summary>Reports the play that began with a reply. Each kind has earned 50 experience.</summary>
    public static Task<GameReply> EndPlay(this GameClient player, GameReply start, string differences = "")
    {
        var slots = start
            .Kinds()
            .Select(
                (id, i) => $"CHARACTER_ID{i + 1}={id}&EXP{i + 1}=50&CHARACTER_UNION{i + 1}=40&CHARACTER_SPARK{i + 1}=10"
            );
        var values = $"CL_TOKEN={start.LockToken}&{NoBoosts}&{Figures}&{string.Join('&', slots)}&{differences}";
        return player.Try("Puzzle/end", GameClient.Values(values));
    }

    /// <summary>The characters on the board of a start reply, the leader first.</summary>
    public static int[] Kinds(this GameReply start) =>
        [start.Int("MAIN_CHARACTER.ID"), .. Enumerable.Range(1, 4).Select(n => start.Int($"OTHER_CHARACTER{n}.ID"))];
}
