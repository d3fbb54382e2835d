using static Lumo.FurnitureManager;

namespace Lumo;

/// <summary>What the shops for pieces and for sets share: pages of offers, and a showcase for the selected one.</summary>
public abstract class FurnitureShopDialog : BaseDialog
{
    const string EntryTemplate = "Screens/Shop/Buttons/ShopFurnitureButton";
    const string CursorTemplate = "Screens/Shop/Images/ImageFurnitureCursor";
    const int EntriesPerPage = 4;

    Routine? _listing;
    SceneObject? _cursor;
    FurnitureOffer? _selected;

    public PagingScrollRect Pager { get; set; } = null!;

    /// <summary>The template of a page, with the places "Furniture0" to "Furniture3".</summary>
    public Template Page { get; set; } = null!;
    public Image Picture { get; set; } = null!;
    public Label TextName { get; set; } = null!;
    public ButtonController ButtonBuy { get; set; } = null!;

    protected Action? ActionClose { get; set; }

    public void OnClose() => ActionClose?.Invoke();

    public void OnButtonBuy()
    {
        if (_selected is { IsSoldOut: false } offer)
            ShopFurnitureConfirmDialog.Ask(offer, this);
    }

    /// <summary>Shows the shop as a purchase has left it.</summary>
    public abstract void UpdateFurnitureData(List<ShopFurnitureData> pieces, List<ShopFurnitureSetData> sets);

    /// <summary>Writes what the showcase tells beyond picture and name.</summary>
    protected abstract void Describe(FurnitureOffer offer);

    /// <summary>Lists offers in place of those that are there or still coming, and selects the first.</summary>
    protected void SetupScrollView(IEnumerable<FurnitureOffer> offers)
    {
        Stop(_listing);
        _listing = Start(List([.. offers]));
    }

    /// <summary>One entry a frame, so that they pop up in a row.</summary>
    IEnumerator<Wait> List(FurnitureOffer[] offers)
    {
        Pager.RemovePages();
        var pages = offers.Chunk(EntriesPerPage).Select(_ => Page.Create(Pager.Content!.Object)).ToList();
        Pager.SetPage(0, isDirect: true);
        foreach (var (index, offer) in offers.Index())
        {
            var button = AddEntry(pages[index / EntriesPerPage].Need($"Furniture{index % EntriesPerPage}"), offer);
            if (index == 0)
                Select(offer, button);
            yield return Wait.Frame;
        }
    }

    SceneObject AddEntry(SceneObject place, FurnitureOffer offer)
    {
        var button = Template.Load(EntryTemplate)!.Create(place).Need("Button");
        button.Name = $"Offer{offer.ID}";
        var icon = button.Need<Image>("ImageFurniture");
        FurnitureManager.Inst!.ShowIcon(icon, offer.ID, SpriteType.Icon);
        button.Need<Label>("TextPrice").Text = $"{offer.Price}";
        (button.Need("Price").Active, button.Need("SoldOut").Active) = (!offer.IsSoldOut, offer.IsSoldOut);
        if (offer.IsSoldOut)
            (button.Need<Image>("Cell").Color, icon.Color) = (Color.Grey, Color.Grey);
        button
            .Need<Button>()
            .Clicked.Add(() =>
            {
                SoundManager.Inst.PlaySE(AppDefine.SE.DICISION);
                Select(offer, button);
            });
        return button;
    }

    void Select(FurnitureOffer offer, SceneObject button)
    {
        _selected = offer;
        _cursor.OrNone()?.Destroy();
        _cursor = Template.Load(CursorTemplate)!.Create(button);
        TextName.Text = offer.Name;
        Describe(offer);
        FurnitureManager.Inst!.ShowIcon(Picture, offer.ID, SpriteType.UI);
        Picture.Object.Need<Animator>().Play("Come");
        Object.Need<Label>("TextCost").Text = $"{offer.Price}";
        (Object.Need("Cost").Active, Object.Need("Owned").Active) = (!offer.IsSoldOut, offer.IsSoldOut);
        ButtonBuy.SetEnabled(!offer.IsSoldOut);
    }
}
