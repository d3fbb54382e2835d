namespace Server.Features;

public sealed partial class RetiredThings
{
    public List<Present> Presents { get; set; } = [];

    sealed class PresentRetirement : IRetirement
    {
        public void Fit(PlayerRecord player, RetiredThings retired, MasterData master) =>
            retired.Sort(player.Presents.Waiting, retired.Presents, present => IsKnown(present, master));

        static bool IsKnown(Present present, MasterData master) =>
            present.Type is not (ObjectType.Character or ObjectType.Furniture or ObjectType.Item or ObjectType.Sweets)
            || master.Exists(new Reward { Type = present.Type, Id = present.ObjectId });
    }
}
