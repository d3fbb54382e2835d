namespace Server.Features;

public static partial class ShopController
{
    static readonly ResultCode AlreadyOwned = new(1002);

    public static void GetFurnitureShopData(Call call)
    {
        call.Reply["FURNITURE_LIST"] = FurnitureOffers.Pieces(call);
        call.Reply["FURNITURE_SET_LIST"] = FurnitureOffers.Sets(call);
    }

    public static void BuyFurniture(Call call, int furnitureId) =>
        BuyLacking(call, call.Master.Furniture.TryGetValue(furnitureId, out var piece) ? [piece] : []);

    /// <summary>Sells the pieces of a set that the player lacks, all or none.</summary>
    public static void BuyFurnitureSet(Call call, int furnitureSetId)
    {
        BuyLacking(call, call.Master.PiecesOf(furnitureSetId));
        call.Reply["FURNITURE_SET_LIST"] = FurnitureOffers.Sets(call);
    }

    /// <summary>Puts a set that the player owns into a room. The room that home shows stays the same.</summary>
    public static void SetFurnitureSet(Call call, int roomId, int furnitureSetId)
    {
        var (player, pieces) = (call.Player, call.Master.PiecesOf(furnitureSetId));
        var room = player.Rooms.ElementAtOrDefault(roomId - 1) ?? throw FurnitureController.NoSuchRoom();
        if (pieces.Length == 0 || !pieces.All(piece => player.Furniture.Contains(piece.Id)))
            throw FurnitureController.NoSuchPiece();
        foreach (var piece in pieces)
            Place(player, room, piece);
        TellRooms(call);
    }

    /// <summary>
    /// Gives the room that home shows a friend's layout. What the player lacks is bought slot by slot, up to the first
    /// piece that is too dear: the client has listed no more than that. A slot whose piece can't be had stays as it is.
    /// </summary>
    public static void CopyFurniture(Call call, int[] furnitureIdList)
    {
        var (player, room) = (call.Player, call.Player.Rooms[call.Player.Room - 1]);
        if (furnitureIdList.Length != room.Length || !call.Master.IsLayout(furnitureIdList))
            throw CommandFailure.BadKey("FURNITURE_ID_LIST", "is no layout of a room");
        var lacking = FurnitureOffers.Lacking(call, furnitureIdList);
        var bought = lacking.Where(call.Sells).TakeWhile(piece => TryBuy(call, piece)).ToArray();
        foreach (var (index, id) in furnitureIdList.Index())
        {
            if (id == 0)
                room[index] = 0;
            else if (player.Furniture.Contains(id))
                Place(player, room, call.Master.Furniture[id]);
        }
        call.Reply.AddCoins(call);
        call.Reply["BOUGHT_LIST"] = FurnitureOffers.Describe(call, bought);
        call.Reply["CAN_NOT_BUY_LIST"] = FurnitureOffers.Describe(call, lacking.Except(bought));
        TellRooms(call);
    }

    static void BuyLacking(Call call, Furniture[] pieces)
    {
        if (pieces.Length == 0 || !pieces.All(call.Sells))
            throw NotForSale();
        var lacking = Array.FindAll(pieces, piece => !call.Player.Furniture.Contains(piece.Id));
        if (lacking.Length == 0)
            throw new CommandFailure(AlreadyOwned, "この家具はもう持っています");
        call.SpendCoins(lacking.Sum(piece => PriceOf(call, piece)), TooFewCoins);
        Array.ForEach(lacking, piece => Give(call, piece));
        call.Reply["FURNITURE_LIST"] = FurnitureOffers.Pieces(call);
        call.Reply["UPDATE_FURNITURE_LIST"] = FurnitureReplies.Owned(call);
    }

    static bool TryBuy(Call call, Furniture piece)
    {
        if (!call.Player.Coins.TrySpend(PriceOf(call, piece)))
            return false;
        Give(call, piece);
        return true;
    }

    static int PriceOf(Call call, Furniture piece) => call.Master.SetOf(piece)!.Price!.Value;

    static void Give(Call call, Furniture piece)
    {
        call.Player.Receive(Reward.Furniture(piece.Id), call.Master, call.Now);
        call.Report(Condition.FurnitureBought);
    }

    /// <summary>A piece that has stood in a room is no longer new.</summary>
    static void Place(PlayerRecord player, int[] room, Furniture piece)
    {
        room[piece.Slot - 1] = piece.Id;
        player.NewFurniture.Remove(piece.Id);
    }

    static void TellRooms(Call call)
    {
        call.Reply["FURNITURE_POSITION_LIST"] = FurnitureReplies.Rooms(call);
        call.Reply["UPDATE_FURNITURE_LIST"] = FurnitureReplies.Owned(call);
    }
}
