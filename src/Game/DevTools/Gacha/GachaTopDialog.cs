/*
 * Keeps one box on show and runs draws from it. Choosing a tab leads through OnChangeTab to
 * ChangeGachaType, which sets the box, its price and its featured characters, or tells the player
 * that there is no such box and goes back to the last one. A draw is a chain of waits in
 * StartGacha: confirm, buy, animation, result, and perhaps another draw. Meanwhile the opening is
 * held until the featured character is ready, and banners are filled in on their own.
 */
using Plexon;
using static Lumo.AppDefine;

namespace Lumo;

/// <summary>
/// The gacha as a page over home: a tab for each kind of box, its featured characters, and the running campaigns. Its
/// opener clears the room, in which the draw is played.
/// </summary>
public sealed class GachaTopDialog : BaseDialog
{
    public const string PATH = "Screens/Gacha/Dialogs/GachaTopDialog";

    const float FadeSeconds = 0.5f;

    /// <summary>How far the open tab's text stands above the others.</summary>
    const float OpenTabLift = 3;

    static readonly Color ClosedTab = new(0.7f, 0.7f, 0.7f);

    /// <summary>
    /// Stands in the order of the tabs, as a tab's index is used to look up its type and the other
    /// way round: index 2 is the pickup box.
    /// </summary>
    static readonly GachaType[] TabTypes =
    [
        GachaType.GACHA_TYPE_SWEET,
        GachaType.GACHA_TYPE_NORMAL,
        GachaType.GACHA_TYPE_PICKUP,
    ];

    GachaData _gachaData = new();

    /// <summary>The box on show; none before the first tab is chosen.</summary>
    GachaInfo? _box;

    public UITab Tab { get; set; } = null!;
    public Button ButtonBuy { get; set; } = null!;
    public Image ImageIcon { get; set; } = null!;
    public Label TextPrice { get; set; } = null!;
    public GachaFeatureController FeatureController { get; set; } = null!;
    public Template GachaBannerTemplate { get; set; } = null!;
    public PagingScrollRect Banners { get; set; } = null!;

    public bool IsReady => FeatureController.IsReady;

    static HomeManager Home => HomeManager.Inst!;

    public override void Open(DialogManager.DialogType buttonType, DialogParams param)
    {
        base.Open(buttonType, param);
        Tab.OnChangeTab.Add(OnChangeTab);
        Start(InitGachaBanner());
        Start(HoldOpening());
    }

    public override IEnumerator<Wait> Close(DialogManager.CloseType closeType)
    {
        // Models can't fade with the window.
        FeatureController.Object.Hide();
        // HoldOpening may still keep the animator at speed 0, at which the closing animation would
        // not advance.
        _animator!.Speed = 1;
        return base.Close(closeType);
    }

    /// <summary>Takes the catalogue's reply, and opens the pickup box if there is one.</summary>
    public void SetGachaData(DBResult result)
    {
        _gachaData = new GachaData().SetData(result);
        var pickup = TabTypes.IndexOf(GachaType.GACHA_TYPE_PICKUP);
        var hasPickup = _gachaData.GetGachaInfo(GachaType.GACHA_TYPE_PICKUP) is not null;
        // Without a pickup box its tab is disabled and the first tab opens instead.
        Tab.SetEnableTab(pickup, hasPickup);
        Tab.ChangeTabIndex(hasPickup ? pickup : 0);
    }

    public void OnBuyButton() => OpenGachaConfirmDialog(isMulti: false);

    public void OnListButton() => _box?.OpenListDialog();

    public void ChangeGachaType(GachaType gachaType)
    {
        // Also ends the way back from a missing box: OpenSeasonOutDialog returns to the tab of the
        // box on show, whose type arrives here again and changes nothing.
        if (gachaType == _box?.GachaType)
            return;
        var box = _gachaData.GetGachaInfo(gachaType);
        // Buying stays possible while there is a box at all, be it the chosen one or the earlier
        // one that stays on show.
        ButtonBuy.Interactable = (box ?? _box) is not null;
        if (box is null)
        {
            OpenSeasonOutDialog();
            return;
        }
        _box = box;
        UpdateGachaTypeUI(box);
        FeatureController.ChangeFeatureInfo(_gachaData.GetFeatureInfo(box));
    }

    /// <summary>Begins a draw from the box on show.</summary>
    public void OpenGachaConfirmDialog(bool isMulti)
    {
        // Each draw gets its own GachaDraw, which holds the box of this moment, so a later change
        // of tab doesn't alter it.
        if (_box is not null)
            Start(StartGacha(new GachaDraw(_gachaData, _box, isMulti)));
    }

    void OpenSeasonOutDialog()
    {
        new HomeDialog().Tell("現在開催していません\n次回の開催をお楽しみに！");
        if (_box is null)
            FeatureController.ChangeFeatureInfo(null);
        else
            Tab.ChangeTabIndex(TabTypes.IndexOf(_box.GachaType));
    }

    void OnChangeTab(int chosen)
    {
        ChangeGachaType(TabTypes[chosen]);
        // Goes through all tabs, not just the chosen one, because the tab that was left has to
        // drop back to 0.
        foreach (var (index, tab) in Tab.Tabs.Index())
        {
            var text = tab.Object.Need<Label>("Text");
            text.Color = Tab.GetTabElement(index)!.Enabled ? Color.White : ClosedTab;
            text.Place.AnchoredPosition = text.Place.AnchoredPosition with
            {
                Y = index == Tab.CurrentTabIndex ? OpenTabLift : 0,
            };
        }
    }

    void UpdateGachaTypeUI(GachaInfo box)
    {
        // Icon and price follow the same condition, so they must change together: the ticket cost
        // while there are tickets, the normal cost otherwise.
        ImageIcon.Sprite = box.GetPriceIcon(box.HasTickets, ResourceManager.Size.S);
        TextPrice.Text = $"{(box.HasTickets ? box.TicketCost : box.Cost):N0}";
    }

    /// <summary>The window comes only when its first character is there.</summary>
    IEnumerator<Wait> HoldOpening()
    {
        // Disposed when the wait is over, so the busy state lasts as long as the window is held.
        using var busy = new Busy();
        _animator!.Speed = 0;
        yield return Wait.Until(() => IsReady);
        _animator.Speed = 1;
    }

    IEnumerator<Wait> InitGachaBanner()
    {
        var campaigns = new NoticeRequest<IGNDocumentContentList>(
            static (notices, answer) =>
                notices.GetDocumentListWithCategories([IGNDocumentCategory.CategoryCampaign], answer)
        );
        yield return campaigns;
        // A request that brought no list gives no banners. Each banner is initialized before the
        // next is created, which keeps them in the list's order.
        foreach (var document in campaigns.List?.Select(static d => new IGNDocumentContent(d)).ToList() ?? [])
        {
            var banner = GachaBannerTemplate.Create(Banners.Content!.Object).Need<IGNGachaBanner>();
            yield return Start(banner.Initialize(document));
        }
    }

    IEnumerator<Wait> StartGacha(GachaDraw draw)
    {
        yield return Start(draw.Confirm());
        // Ends here if the player declined, and below if buying brought no result; neither plays
        // the animation.
        if (!draw.IsConfirmed)
            yield break;
        yield return Start(draw.Buy());
        if (draw.Result is not { } result)
            yield break;
        yield return Start(GachaAnime(draw.Box, result));
        // The draw may have used up the tickets, so the price is worked out again.
        UpdateGachaTypeUI(draw.Box);
        Home.HeaderController.Refresh();
        yield return draw.OpenResultDialog();
        // The next draw is of the same size as this one: more than one character means a multiple
        // draw again.
        if (draw.WantsAnother)
            OpenGachaConfirmDialog(isMulti: result.LotCharacterList.Count > 1);
    }

    IEnumerator<Wait> GachaAnime(GachaInfo box, GachaResultData result)
    {
        yield return SceneChanger.Inst.FadeOut(FadeSeconds);
        var furniture = Home.FurnitureManager.FurnitureRoot;
        // The furniture has to be visible during the animation, but may have been hidden before,
        // so its state is remembered and put back afterwards.
        var wasFurnished = furniture.Active;
        furniture.Show();
        Home.RoomController.OnGachaAnimeStart();
        yield return Start(GachaAnimationManager.Play(box.GachaType, result, isCanNotSkip: false));
        Home.RoomController.OnGachaAnimeEnd();
        furniture.Active = wasFurnished;
        SoundManager.Inst.PlayBGM(BGM.CHARACTER, GachaAnimationManager.MusicFadeSeconds, fromTimeKept: true);
        SceneChanger.Inst.FadeIn(FadeSeconds);
    }
}
