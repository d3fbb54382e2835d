namespace Server.Features;

public sealed partial class RetiredThings
{
    public Dictionary<int, int> Sweets { get; set; } = [];

    public List<int> Furniture { get; set; } = [];

    /// <summary>A new player's piece stands in, since a room can't do without its wall or floor.</summary>
    sealed class RoomRetirement : IRetirement
    {
        public void Fit(PlayerRecord player, RetiredThings retired, MasterData master)
        {
            retired.Sort(player.Sweets, retired.Sweets, sweet => master.Sweets.ContainsKey(sweet.Key));
            retired.Sort(player.Furniture, retired.Furniture, master.Furniture.ContainsKey);
            player.NewFurniture.IntersectWith(player.Furniture);
            foreach (var room in player.Rooms)
                FitRoom(room, player, master);
        }

        static void FitRoom(int[] room, PlayerRecord player, MasterData master)
        {
            foreach (var (slot, standIn) in master.FirstRoom().Index())
            {
                if (room[slot] == 0 || master.Furniture.ContainsKey(room[slot]))
                    continue;
                room[slot] = standIn;
                if (standIn != 0)
                    player.Furniture.Add(standIn);
            }
        }
    }
}
