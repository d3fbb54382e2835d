using static Lumo.AppDefine;
using static Lumo.GachaType;

namespace Lumo;

/// <summary>The gacha's scene: a booth in the player's room, where one of the open boxes is on show.</summary>
public sealed partial class GachaManager : Component, IFooter
{
    /// <summary>The scene's parameter that holds the <see cref="GachaData"/>.</summary>
    public const string CatalogueKey = "gachaData";

    const float FadeSeconds = 0.5f;

    /// <summary>Seconds for which the booth stays away between two boxes.</summary>
    const float BoardRestSeconds = 0.2f;
    const int MaxTicketsShown = 9999;
    const int MaxCoinsShown = 99_999_999;

    /// <summary>Each box's booth, and the buttons beside it with the box that they lead to.</summary>
    static readonly Dictionary<GachaType, (string Board, Switch Left, Switch Right)> Booths = new()
    {
        [GACHA_TYPE_SWEET] = (
            "ui_gacha_board_sweet",
            new("ui_gacha_button_pickup_L", GACHA_TYPE_PICKUP),
            new("ui_gacha_normal_button_R", GACHA_TYPE_NORMAL)
        ),
        [GACHA_TYPE_NORMAL] = (
            "ui_gacha_board_normal",
            new("ui_gacha_button_sweet_L", GACHA_TYPE_SWEET),
            new("ui_gacha_button_pickup_R", GACHA_TYPE_PICKUP)
        ),
        [GACHA_TYPE_PICKUP] = (
            "ui_gacha_board_sweet",
            new("ui_gacha_button_sweet_L", GACHA_TYPE_SWEET),
            new("ui_gacha_normal_button_R", GACHA_TYPE_NORMAL)
        ),
    };

    /// <summary>From the moment a draw is confirmed until its result has been closed.</summary>
    bool _isDrawing;

    static GachaManager? _inst;

    GachaData _gachaData = new();
    GachaType _gachaType = GACHA_TYPE_SWEET;
    Routine? _boardRoutine;
    CountingTotal _coins = null!;
    int _coinTotal;

    /// <summary>None outside the gacha's scene.</summary>
    public static GachaManager? Inst => _inst.OrNone();

    /// <summary>All that is hidden while a draw is played.</summary>
    public SceneObject UIRoot { get; set; } = null!;
    public GachaFeatureController FeatureController { get; set; } = null!;
    public Label TextPrice { get; set; } = null!;
    public Image ImageCurrencyIcon { get; set; } = null!;
    public Image ImageBoard { get; set; } = null!;
    public Animator AnimatorBoard { get; set; } = null!;
    public ButtonController ButtonSwitchL { get; set; } = null!;
    public ButtonController ButtonSwitchR { get; set; } = null!;

    public FooterButton ButtonCenter { get; private set; } = null!;
    public FooterButton ButtonLeft { get; private set; } = null!;

    static DataAdapter Data => Common.Inst.Data;

    public GachaInfo? GetGachaInfo(GachaType type) => _gachaData.GetGachaInfo(type);

    public void BeforeOpenDialog()
    {
        ButtonCenter.ResetSortOrder();
        ButtonLeft.ResetSortOrder();
    }

    public void AfterCloseDialog()
    {
        ButtonCenter.ReinStateSortOrder();
        ButtonLeft.ReinStateSortOrder();
    }

    public void OnSwitchLeftButton() => ChangeGachaType(Booths[_gachaType].Left.Target);

    public void OnSwitchRightButton() => ChangeGachaType(Booths[_gachaType].Right.Target);

    public void OnReturnButton() => SceneChanger.Inst.Begin(SceneName.Home, param: null, FadeSeconds, isForce: false);

    public void OnListButton() => GetGachaInfo(_gachaType)?.OpenListDialog();

    public void ChangeGachaType(GachaType type)
    {
        _gachaType = type;
        SetSwitchSprite(ButtonSwitchL, Booths[type].Left);
        SetSwitchSprite(ButtonSwitchR, Booths[type].Right);
        _boardRoutine?.Stop();
        _boardRoutine = Start(SwitchGachaBoard(type));
        var box = GetGachaInfo(type);
        if (box is not null)
            UpdateGachaTypeUI(box);
        FeatureController.ChangeFeatureInfo(box is null ? null : _gachaData.GetFeatureInfo(box));
    }

    protected override void OnCreate()
    {
        if (!SingleInstance.Register(ref _inst, this))
            return;
        var footer = UIRoot.Need("FooterRoot");
        ButtonCenter = new FooterButton(footer, "ButtonCenter", FooterController.BUTTON_POS_FOODER_CENTER);
        ButtonCenter.Add(ButtonName.CenterBack, SortOrder.INACTIVE_BUTTON, OnReturnButton);
        ButtonLeft = new FooterButton(footer, "ButtonLeft", FooterController.BUTTON_POS_FOODER_LEFT);
        ButtonLeft.Add(ButtonName.SideList, SortOrder.INACTIVE_BUTTON, OnListButton);
        _coins = new(UIRoot.Need<Label>("TextCoin"), UIRoot.Need<Animator>("IconCoin"), MaxCoinsShown);
        _coins.Show(_coinTotal = Data.UserSecondCoin.Total);
    }

    protected override void OnStart() => Start(StartUp());

    /// <summary>The purse follows the player's coins, whether a draw or the shop has changed them.</summary>
    protected override void OnUpdate()
    {
        if (_coinTotal != Data.UserSecondCoin.Total)
            _coins.CountTo(_coinTotal = Data.UserSecondCoin.Total);
        _coins.Advance(Time.Delta);
    }

    /// <summary>Leads through the first draw, and home again.</summary>
    private partial IEnumerator<Wait> GachaTutorial();

    IEnumerator<Wait> StartUp()
    {
        yield return FurnitureManager.Inst!.InitUserFurniture(Data.User.RoomID);
        if (SceneChanger.Inst.GetParam().GetValueOrDefault(CatalogueKey) is GachaData catalogue)
            _gachaData = catalogue;
        ChangeGachaType(GACHA_TYPE_SWEET);
        yield return SoundManager.Inst.PreloadBGM(BGM.CHARACTER, parmanent: false, isLocal: false);
        yield return Start(GachaAnimationManager.PreloadSoundData());
        yield return Wait.Until(() => FeatureController.IsReady);
        yield return SceneChanger.Inst.End(FadeSeconds);
        if (GachaDraw.IsTutorialDraw)
            Start(GachaTutorial());
    }

    void SetSwitchSprite(ButtonController button, Switch leads)
    {
        button.SetSprite(leads.Sprite);
        button.SetEnabled(GetGachaInfo(leads.Target) is not null);
    }

    void UpdateGachaTypeUI(GachaInfo box)
    {
        ImageCurrencyIcon.Sprite = box.GetPriceIcon(box.HasTickets, ResourceManager.Size.S);
        TextPrice.Text = $"{(box.HasTickets ? Math.Clamp(box.TicketAmount, 0, MaxTicketsShown) : box.Cost):N0}";
    }

    IEnumerator<Wait> SwitchGachaBoard(GachaType type)
    {
        // A switch that was cut short may have left the booth away already, with its trigger still set.
        AnimatorBoard.ResetTriggers();
        if (AnimatorBoard.CurrentState().Tag != "out")
            AnimatorBoard.SetTrigger("out");
        yield return Wait.While(() => AnimatorBoard.CurrentState().Tag == "in");
        yield return new WaitForAnimation(AnimatorBoard);
        ImageBoard.Sprite = ResourceManager.Inst.GetSprite(Booths[type].Board);
        ImageBoard.Object.Need<Label>("Title").Text = GetGachaInfo(type)?.Name ?? "";
        yield return Wait.Seconds(BoardRestSeconds);
        AnimatorBoard.SetTrigger("in");
    }

    sealed record Switch(string Sprite, GachaType Target);
}
