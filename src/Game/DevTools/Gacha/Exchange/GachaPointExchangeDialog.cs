/*
 * Shows the offers of one tab at a time, cut into pages of cells, and keeps a single selected cell
 * that drives the preview and the exchange button. SetData stores the lists and opens the first
 * tab; ChangeTab clears the selection and rebuilds the pages; a tap on a cell leads to Select,
 * which refreshes the preview. The purchase reads the same selection and the same balance.
 */
namespace Lumo;

/// <summary>Trades gacha points for characters, items and furniture: a tab of paged offers each, and a preview above.</summary>
public sealed partial class GachaPointExchangeDialog : BaseDialog
{
    public const string PATH = "Screens/Gacha/Dialogs/GachaPointExchangeDialog";
    public const int TAB_CHARACTER = 0;
    public const int TAB_ITEM = 1;
    public const int TAB_FUNITURE = 2;
    public const int PAGE_ITEM_MAX = 8;

    readonly List<ExchangeItem> _itemList = [];
    GachaData _gachaData = new();
    ExchangeItem? _selected;

    public UITab Tab { get; set; } = null!;
    public PagingScrollRect ScrollView { get; set; } = null!;
    public Template PageTemplate { get; set; } = null!;
    public Template CellTemplate { get; set; } = null!;
    public SceneObject ButtonExchange { get; set; } = null!;
    public Label TextGachaPoint { get; set; } = null!;

    // The preview: a character stands there beside its status, anything else is a picture beside its description.
    public Label TextName { get; set; } = null!;
    public CharacterStand Stand { get; set; } = null!;
    public CharacterStatus Status { get; set; } = null!;
    public PrizePicture Picture { get; set; } = null!;
    public Label TextDetail { get; set; } = null!;

    /// <summary>Stands in the preview while nothing is selected.</summary>
    public SceneObject Machine { get; set; } = null!;

    public void SetData(GachaData gachaData)
    {
        _gachaData = gachaData;
        TextGachaPoint.Text = $"{gachaData.GachaPoint:N0}pt";
        Tab.OnChangeTab.Add(ChangeTab);
        ChangeTab(TAB_CHARACTER);
    }

    public void ChangeTab(int index)
    {
        var offers = index switch
        {
            TAB_CHARACTER => _gachaData.ExchangeCharacterList,
            TAB_ITEM => _gachaData.ExchangeItemList,
            _ => _gachaData.ExchangeFurnitureList,
        };
        // Comes before the pages are rebuilt, since it still hides the old cell's cursor, and that
        // cell is about to be destroyed.
        Select(null);
        // 17 offers make pages of 8, 8 and 1; an empty list makes none.
        SetPages([.. offers.Chunk(PAGE_ITEM_MAX)]);
    }

    public void OnButtonCancel() => Answer(DialogManager.InputType.NO);

    void SetPages(ExchangeInfo[][] pages)
    {
        var content = ScrollView.Content!.Object;
        content.DestroyChildren();
        // The list must go with the cells, or a later refresh after a purchase would reach
        // destroyed ones.
        _itemList.Clear();
        foreach (var offers in pages)
        {
            var page = PageTemplate.Create(content);
            Array.ForEach(offers, offer => AddCell(page, offer));
        }
        // A tab without offers still counts as one page, so the view never has zero.
        ScrollView.PageMax = Math.Max(pages.Length, 1);
        ScrollView.SetPage(0, isDirect: true);
    }

    void AddCell(SceneObject page, ExchangeInfo offer)
    {
        var cell = CellTemplate.Create(page).Need<ExchangeItem>();
        cell.SetData(offer, () => Select(cell));
        _itemList.Add(cell);
    }

    void Select(ExchangeItem? cell)
    {
        // Hiding comes before showing, so a second tap on the selected cell leaves its cursor
        // visible.
        _selected?.Cursor.Hide();
        _selected = cell;
        cell?.Cursor.Show();
        // Exactly enough is enough: 300 points buy an offer of 300.
        ButtonExchange.Active = cell is { IsSoldOut: false } && cell.Offer.Point <= _gachaData.GachaPoint;
        Preview(cell?.Offer);
    }

    void Preview(ExchangeInfo? offer)
    {
        Stand.Clear();
        // Null for anything but a character, and also for a character without data. The latter
        // still gets its stand below, but the description takes the place of the status.
        var character = (offer as ExchangCharacterInfo)?.CharacterData;
        Machine.Active = offer is null;
        Picture.Object.Active = offer is not (null or ExchangCharacterInfo);
        TextName.Text = offer?.Name ?? "ポイント交換";
        TextDetail.Text = offer?.Detail ?? "ほしいものを\n選んでね";
        Status.Object.Active = character is not null;
        TextDetail.Object.Parent!.Active = character is null;
        if (character is not null)
            Status.Show(character);
        if (offer is ExchangCharacterInfo)
            Stand.Show(offer.ObjectID);
        else if (offer is not null)
            Picture.Show(offer.ObjectType, offer.ObjectID);
    }
}
