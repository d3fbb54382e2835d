using static Lumo.ResourceManager;

namespace Lumo;

/// <summary>One box. Its tickets and its quantity follow the draws that are made from it.</summary>
public sealed class GachaInfo : BaseData<GachaInfo>
{
    public int GachaID { get; set; }
    public GachaType GachaType { get; set; }

    /// <summary>Coins for one draw.</summary>
    public int Cost { get; set; }
    public int MultiCost { get; set; }
    public int TicketItemID { get; set; }
    public int TicketCost { get; set; }

    /// <summary>How many of the box's tickets the player holds.</summary>
    public int TicketAmount { get; set; }

    /// <summary>How many characters a multiple draw takes.</summary>
    public int MultiAmount { get; set; }
    public string Name { get; set; } = "";
    public string NameRoma { get; set; } = "";

    /// <summary>The address of the picture that lists the contents.</summary>
    public string URL { get; set; } = "";

    /// <summary>How many characters are left.</summary>
    public int Quantity { get; set; }

    /// <summary>A single draw is paid with tickets whenever there are enough.</summary>
    public bool HasTickets => TicketAmount >= TicketCost;

    /// <summary>The icon of what pays for a draw.</summary>
    public Sprite? GetPriceIcon(bool useTicket, Size size) =>
        useTicket
            ? Inst.GetIcon(ObjectType.Item, TicketItemID, size)
            : Inst.GetIcon(ObjectType.SecondCoin, objectID: 0, size);

    /// <summary>Shows the picture of the contents, if the box has one.</summary>
    public void OpenListDialog() => ImageDisplayDialog.Show(URL);

    public override GachaInfo SetData(DBResult r)
    {
        GachaID = r.GetValue("GACHA_ID", 0);
        GachaType = r.GetEnumValue("GACHA_TYPE", GachaType.GACHA_TYPE_SWEET);
        Cost = r.GetValue("COST", 0);
        MultiCost = r.GetValue("MULTI_COST", 0);
        TicketItemID = r.GetValue("TICKET_ITEM_ID", 0);
        TicketCost = r.GetValue("TICKET_COST", 0);
        TicketAmount = r.GetValue("TICKET_AMOUNT", 0);
        MultiAmount = r.GetValue("MULTI_AMOUNT", 0);
        Name = r.GetValue("NAME", "");
        NameRoma = r.GetValue("NAME_ROMA", "");
        URL = r.GetValue("URL", "");
        Quantity = r.GetValue("QUANTITY", 0);
        return this;
    }
}
