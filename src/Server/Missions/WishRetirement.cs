namespace Server.Features;

/// <summary>A wish goes with its character.</summary>
sealed class WishRetirement : IRetirement
{
    public void Fit(PlayerRecord player, RetiredThings retired, MasterData master) =>
        player.Missions.Wishes.RemoveAll(wish => !master.Characters.ContainsKey(wish.Character));
}
