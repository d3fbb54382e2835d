namespace Server.Features;

/// <summary>The furniture that the shop has for a player, and how the client reads it.</summary>
static class FurnitureOffers
{
    /// <summary>Whether the shop offers a piece to the sender, who may own it already.</summary>
    public static bool Sells(this Call call, Furniture piece) =>
        call.Master.SetOf(piece) is { } set && IsOffered(call, set);

    public static Reply[] Pieces(Call call) => Describe(call, call.Master.Furniture.Values.Where(call.Sells));

    public static Reply[] Sets(Call call) =>
        [.. call.Master.FurnitureSets.Values.Where(set => IsOffered(call, set)).Select(set => Describe(call, set))];

    /// <summary>The pieces of a layout that the sender doesn't own, slot by slot.</summary>
    public static Furniture[] Lacking(Call call, int[] layout) =>
        [.. layout.Where(id => id != 0 && !call.Player.Furniture.Contains(id)).Select(id => call.Master.Furniture[id])];

    public static Reply[] Describe(Call call, IEnumerable<Furniture> pieces) =>
        [.. pieces.Select(piece => Describe(call, piece))];

    static bool IsOffered(Call call, FurnitureSet set) =>
        set.Price is not null && set.Level <= call.Player.Level(call.Master);

    static Reply Describe(Call call, Furniture piece)
    {
        var (reply, set) = (FurnitureReplies.Piece(call, piece), call.Master.SetOf(piece));
        reply["RELEASE_LV"] = set?.Level ?? 0;
        reply["PRICE"] = set?.Price ?? 0;
        reply["GOTTEN"] = call.Player.Furniture.Contains(piece.Id).AsFlag();
        return reply;
    }

    static Reply Describe(Call call, FurnitureSet set) =>
        new()
        {
            ["FURNITURE_SET_ID"] = set.Id,
            ["RELEASE_LV"] = set.Level,
            ["NAME"] = set.Name,
            ["DETAIL"] = set.Detail,
            ["FURNITURE"] = Array.ConvertAll(call.Master.PiecesOf(set.Id), piece => new Reply
            {
                ["FURNITURE_ID"] = piece.Id,
                ["PRICE"] = set.Price ?? 0,
                ["NAME"] = piece.Name,
            }),
        };
}
