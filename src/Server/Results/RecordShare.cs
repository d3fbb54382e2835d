namespace Server.Features;

/// <summary>The player's profile and best plays.</summary>
sealed class RecordShare : IHomeShare
{
    public void AddToHome(Call call)
    {
        var (player, scores) = (call.Player, call.Player.Scores);
        call.Reply["RECORD"] = new Reply
        {
            ["NAME"] = player.Name,
            ["ICON_URL"] = call.Portrait(player.Leader),
            ["MAX_CHAIN"] = scores.MaxChain,
            ["MAX_COMBO"] = scores.MaxCombo,
            ["MAX_COIN"] = scores.MaxCoins,
            ["TOTAL_PLAY_TIMES"] = scores.Plays,
            ["TOTAL_BOMB_COUNT"] = scores.Bombs,
            ["ALL_HIGH_SCORE"] = scores.Best,
            ["CURRENT_HIGH_SCORE"] = scores.BestOfWeek,
        };
    }
}
