using static Lumo.PuzzleSetupInfo;

namespace Lumo;

/// <summary>
/// Shows the day's open mission before a play, and lets the player choose boosts. Their price is only held back from
/// the balance that the header shows: the server takes it when the play starts.
/// </summary>
public sealed class PuzzleSetupDialog : BaseDialog
{
    public const string PATH = "Dialogs/PuzzleSetupDialog";

    const int MaxTicketsShown = 9999;

    List<ShopBoostData> _shopBoostList = [];
    Label _textInfo = null!;
    string _defaultTextInfo = "";
    bool _isTrial;

    /// <summary>The balance from which coins are held back, and how many. A reply may bring a new balance at any time.</summary>
    (UserSecondCoinData Balance, int Coins)? _reserved;

    static DataAdapter Data => Common.Inst.Data;

    public void Init(List<ShopBoostData> shopBoostDataList, PuzzlePlayMode playmode)
    {
        _shopBoostList = shopBoostDataList;
        ShowMission(playmode);
        if (playmode == PuzzlePlayMode.TRIAL)
            ChooseNone();
        ReserveCoins();
    }

    /// <summary>A trial play counts for no mission and takes no score boost.</summary>
    public void SetTrialPlayNotification(bool set)
    {
        _isTrial = set;
        if (!set)
            return;
        Common.Inst.PuzzleSetupInfo.UsePlusScore = false;
        ReserveCoins();
        Object.Need("TextTrialNotice").Show();
        Object.Need("MissionInfo").Hide();
    }

    /// <summary>The play starts: the coins that are held back stay off the balance.</summary>
    public void ApplyBoostItem() => _reserved = null;

    /// <summary>The price of the chosen boosts for which the player has no ticket.</summary>
    public int CalculateCoinToUse() =>
        Boost.All.Where(static boost => boost is { IsChosen: true, Tickets: 0 }).Sum(PriceOf);

    /// <summary>Holds the price of the choice back. A choice that the player can't afford any more is dropped.</summary>
    public void ReserveCoins()
    {
        GiveBack();
        if (Data.UserSecondCoin.Total < CalculateCoinToUse())
            ChooseNone();
        var price = CalculateCoinToUse();
        _reserved = (Data.UserSecondCoin, price);
        Data.UserSecondCoin.Total -= price;
        RefreshHeader();
        UpdateSetupInfo();
    }

    /// <summary>Gives back what is held, until <see cref="ReserveCoins"/> is called again.</summary>
    public void ReleaseCoins()
    {
        GiveBack();
        RefreshHeader();
    }

    public override void Open(DialogManager.DialogType buttonType, DialogParams param)
    {
        base.Open(buttonType, param);
        Object.Need("ImageMask").Active = Data.User.LV < AppDefine.LV_SYSTEM_RELEASE_NOTICE_BOOST;
        foreach (var boost in Boost.All)
            ButtonOf(boost).Need<Button>().Clicked.Add(() => OnClickBoostItem(boost));
    }

    public override IEnumerator<Wait> Close(DialogManager.CloseType closeType)
    {
        ReleaseCoins();
        return base.Close(closeType);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _textInfo = Object.Need<Label>("TextInfo");
        _defaultTextInfo = _textInfo.Text;
    }

    protected override void OnUpdate()
    {
        if (_reserved is { } reserved && reserved.Balance != Data.UserSecondCoin)
            ReserveCoins();
    }

    static void ChooseNone()
    {
        foreach (var boost in Boost.All)
            boost.IsChosen = false;
    }

    static void RefreshHeader() => HomeManager.Inst?.HeaderController.Refresh();

    void GiveBack()
    {
        if (_reserved is var (balance, coins))
            balance.Total += coins;
        _reserved = null;
    }

    void ShowMission(PuzzlePlayMode playmode)
    {
        var open = Data.Mission.NormalMissionList.FirstOrDefault(static mission =>
            mission.MissionType == MissionType.TYPE_DAILY && mission.Value < mission.ClearValue
        );
        var row = Object.Need<MissionInfo>("MissionInfo");
        row.Object.Active = open is not null;
        Object.Need("TextMissionAllClear").Active = open is null && playmode == PuzzlePlayMode.NORMAL;
        if (open is not null)
            row.SetMissionInfo(open, panelNo: 0);
    }

    void OnClickBoostItem(Boost boost)
    {
        if (_isTrial && boost.ItemID == AppDefine.ITEM_ID_SCORE_PLUS)
        {
            Prompt.Tell("お試しプレイでは\nスコアアップは使えません", DialogSize.S);
            return;
        }
        if (_reserved is not var (balance, held) || OfferOf(boost) is not { } offer)
            return;
        boost.IsChosen = !boost.IsChosen;
        if (balance.Total + held < CalculateCoinToUse())
        {
            boost.IsChosen = false;
            ShopLessCostDialog.OfferCoins();
        }
        var detail = boost.Tickets > 0 ? Data.GetUserItemData(boost.ItemID)!.Detail : offer.Detail;
        _textInfo.Text = boost.IsChosen ? detail : _defaultTextInfo;
        if (boost.IsChosen)
            Effect.Play("Effects/Sparkle", ButtonOf(boost));
        ReserveCoins();
    }

    void UpdateSetupInfo()
    {
        foreach (var boost in Boost.All)
        {
            var state = boost.IsChosen ? "on" : "off";
            ButtonOf(boost).Need<ButtonController>().SetSprite($"ui_dialog_itemset_{boost.Picture}_{state}");
            Object.Need(boost.Control).Need("Check").Active = boost.IsChosen;
            SetPriceText(Object.Need<Label>($"Text{boost.Control}"), boost);
        }
    }

    /// <summary>Shows the price, or else the tickets that will be left.</summary>
    void SetPriceText(Label target, Boost boost)
    {
        if (boost.Tickets == 0)
        {
            target.Text = $"{PriceOf(boost)}";
            return;
        }
        var left = Math.Min(boost.Tickets - (boost.IsChosen ? 1 : 0), MaxTicketsShown);
        target.Text = $"{left:N0}";
        var ticket = ResourceManager.Inst.GetIcon(
            ResourceManager.ObjectType.Item,
            boost.ItemID,
            ResourceManager.Size.SS
        );
        target.Object.Parent!.Need<Image>("ImageCoin").Sprite = ticket;
    }

    SceneObject ButtonOf(Boost boost) => Object.Need($"Button{boost.Control}");

    ShopBoostData? OfferOf(Boost boost) => _shopBoostList.Find(offer => offer.ItemID == boost.ItemID);

    int PriceOf(Boost boost) => OfferOf(boost)?.Price ?? 0;
}
