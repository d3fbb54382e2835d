namespace Lumo;

/// <summary>What the three currency shops share: a shelf with a row for each product.</summary>
public abstract class ShopDialog : BaseDialog
{
    /// <summary>The height of a row's middle above its pivot, where an amount without a remark stands.</summary>
    const float RowMiddle = 3;

    /// <summary>The template of a row.</summary>
    public Template Row { get; set; } = null!;

    /// <summary>The pictures for the rows, from the smallest heap to the largest.</summary>
    public Sprite[] Heaps { get; set; } = [];

    public override void SetWindow(DialogParams param) { }

    public void OnButtonClose() => DialogManager.Inst.DeleteDialog(DialogID);

    protected override void OnCreate()
    {
        base.OnCreate();
        // Where there is a footer, that closes the shop.
        Object.Need("ButtonClose").Active = IFooter.Current is null;
    }

    /// <param name="remark">The label for a second line below the amount, and its text.</param>
    /// <param name="special">A template in place of <see cref="Row"/>, which keeps its own picture.</param>
    protected void AddRow(
        string amount,
        string price,
        (string Label, string Text) remark,
        Action buy,
        Template? special = null
    )
    {
        var shelf = Object.Need("Content");
        var row = (special ?? Row).Create(shelf);
        var rank = shelf.Children.Count;
        row.Name = $"Row{rank}";
        if (special is null)
            row.Need<Image>("Heap").Sprite = Heaps[Math.Min(rank, Heaps.Length) - 1];
        var number = row.Need<Label>("TextItemNum");
        number.Text = "× " + amount;
        if (remark.Text.Length == 0)
            number.Place.LocalPosition = number.Place.LocalPosition with { Y = RowMiddle };
        row.Need<Label>("TextPrice").Text = price;
        row.Need<Label>(remark.Label).Text = remark.Text;
        var pressed = row.Need<Button>("ButtonBuy").Clicked;
        pressed.Add(static () => SoundManager.Inst.PlaySE(AppDefine.SE.DICISION));
        pressed.Add(buy);
    }

    /// <summary>A row for coins or hearts, which cost opals.</summary>
    /// <param name="kind">One of AppDefine.SHOP_*.</param>
    protected void AddExchangeRow(int kind, ShopFirstData pack, string amount)
    {
        var bonus = pack.FreeAmount > 0 ? $"（ {pack.PaidAmount} ボーナス{pack.FreeAmount} ）" : "";
        AddRow(amount, $"{pack.Price}", ("TextBonus", bonus), () => ShopConfirmDialog.Offer(kind, pack));
    }
}
