namespace Server.Features;

/// <summary>The player's characters, and the list of all that exist.</summary>
sealed class CharacterShare : IHomeShare
{
    public void AddToHome(Call call)
    {
        var (player, reply) = (call.Player, call.Reply);
        reply["CHARACTER_LIST"] = player.Characters.Select(call.Describe).ToArray();
        reply["USER_CHARACTER_NUM"] = player.Characters.Count;
        reply["USER_CHARACTER_ID1"] = player.Leader;
        reply["USER_CHARACTER_ID2"] = player.Companion;
        reply["ALL_CHARACTER_LIST"] = CharacterReplies.All(call.Master, player);
    }
}
