namespace Server.Features;

public sealed partial class RetiredThings
{
    public List<OwnedCharacter> Characters { get; set; } = [];

    /// <summary>There is always a leader, if need be that of a new player.</summary>
    sealed class CharacterRetirement : IRetirement
    {
        public void Fit(PlayerRecord player, RetiredThings retired, MasterData master)
        {
            retired.Sort(player.Characters, retired.Characters, owned => master.Characters.ContainsKey(owned.Id));
            if (player.Characters.Count == 0)
                player.Characters.Add(new() { Id = master.NewAccount.Characters[0] });
            if (player.Find(player.Leader) is null)
                player.Leader = player.Characters[0].Id;
            if (player.Find(player.Companion) is null || player.Companion == player.Leader)
                player.Companion = 0;
        }
    }
}
