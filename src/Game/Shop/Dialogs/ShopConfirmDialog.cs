using static Lumo.AppDefine;
using static Lumo.ResourceManager;

namespace Lumo;

/// <summary>The last question before a purchase, and the purchase itself.</summary>
public sealed class ShopConfirmDialog : BaseDialog
{
    const string PATH = "Screens/Shop/Dialogs/ShopConfirmDialog";

    /// <summary>How much wider the ribbon is than its title.</summary>
    const float RibbonMargin = 100;

    int _targetMoney;
    ShopFirstData _product = null!;

    public event Action? OnCompleted;

    /// <summary>Raised only when a payment in money fails.</summary>
    public event Action? OnFailed;

    static ShopControllerAccessor Shop => NetManager.Inst.Shop;
    static DataAdapter Data => Common.Inst.Data;

    /// <summary>Opens the question for a product.</summary>
    /// <param name="targetMoney">What is bought: one of AppDefine.SHOP_*.</param>
    public static void Offer(int targetMoney, ShopFirstData product, Action? onCompleted = null) =>
        Prompt.Open<ShopConfirmDialog>(PATH, DialogManager.DialogType.NONE, dialog =>
        {
            dialog.Init(targetMoney, product);
            dialog.OnCompleted += onCompleted;
        });

    public override void SetWindow(DialogParams param) { }

    /// <summary>Yes and no are this dialog's own: neither is an answer to its opener.</summary>
    public override void Open(DialogManager.DialogType buttonType, DialogParams param) { }

    public void Init(int targetMoney, ShopFirstData product)
    {
        (_targetMoney, _product) = (targetMoney, product);
        var (title, question, picture, money) = Describe();
        var heading = Object.Need<Label>("TextTitle");
        heading.Text = title;
        var ribbon = Object.Need("Heading").Place;
        ribbon.Size = ribbon.Size with { X = heading.PreferredWidth + RibbonMargin };
        Object.Need<Label>("TextConfirm").Text = question;
        Object.Need<Label>("TextAmount").Text = $"× {product.Amount:N0}";
        Object.Need<Label>("TextPrice").Text = $"{(targetMoney == SHOP_FIRST ? "￥" : "")}{product.Price:N0}";
        Object.Need("WarningText").Active = product.Type == ShopFirstType.LOGIN_BONUS;
        ShowPicture("ImageTarget", picture);
        ShowPicture("ImageUseMoney", money);
    }

    public void OnButtonYes() => Start(_targetMoney == SHOP_FIRST ? BuyForMoney() : Exchange());

    public void OnButtonNo() => DialogManager.Inst.DeleteDialog(DialogID);

    static Sprite? Icon(int objectType, Size size) => ResourceManager.Inst.GetIcon(objectType, 0, size);

    (string Title, string Question, Sprite? Picture, Sprite? Money) Describe()
    {
        var (opal, coin) = (Icon(ObjectType.FirstCoin, Size.S), Icon(ObjectType.SecondCoin, Size.S));
        return _targetMoney switch
        {
            SHOP_FIRST when _product.Type == ShopFirstType.LOGIN_BONUS => (
                "VIPログインボーナス購入",
                "VIPログインボーナス\nを購入しますか？",
                Icon(ObjectType.FirstCoin, Size.L),
                null
            ),
            SHOP_FIRST => ("オパール購入", "オパールを購入しますか？", Icon(ObjectType.FirstCoin, Size.L), null),
            SHOP_SECOND => ("コイン交換", "コインと交換しますか？", Icon(ObjectType.SecondCoin, Size.L), opal),
            SHOP_AP => ("ハート交換", "ハートと交換しますか？", Icon(ObjectType.AP, Size.L), opal),
            _ when _product.ID == SWEETS_CAKE_ID => (
                "ケーキ交換",
                "ケーキと交換しますか？",
                ResourceManager.Inst.GetSprite("ui_home_icon_cake"),
                coin
            ),
            _ => ("アメ交換", "アメと交換しますか？", ResourceManager.Inst.GetSprite("ui_home_icon_candy"), coin),
        };
    }

    void ShowPicture(string name, Sprite? sprite)
    {
        var image = Object.Need<Image>(name);
        image.Object.Active = sprite is not null;
        image.Sprite = sprite;
        image.SetNativeSize();
    }

    IEnumerator<Wait> BuyForMoney()
    {
        using var busy = new Busy();
        var billing = DorvBillingApi.CreateApi();
        bool? isPaid = null;
        // Even a payment that fails can bring opals: the store first reports an earlier one that the server had refused.
        Shop.IsFirstCoinBalanceDue = true;
        billing.IsBuying = true;
        try
        {
            yield return Start(
                billing.BuyFirst(_product.Price, $"{_product.ID}", _product.ItemCode, success => isPaid = success)
            );
            yield return Wait.Until(() => isPaid is not null);
        }
        finally
        {
            billing.IsBuying = false;
        }
        if (isPaid == true)
        {
            // The money is paid even if this fails; the shop asks again when it closes.
            yield return ServerCall.Send(Shop.GetFirstCoinBalance());
            yield return Start(TellOfPurchase("購入しました"));
            yield break;
        }
        OnFailed?.Invoke();
        yield return Prompt.Tell("購入に失敗しました");
        yield return DialogManager.Inst.DeleteDialog(DialogID);
    }

    IEnumerator<Wait> Exchange()
    {
        var costsCoins = _targetMoney == SHOP_CANDY;
        if ((costsCoins ? Data.UserSecondCoin.Total : Data.UserFirstCoin.Total) < _product.Price)
        {
            yield return costsCoins ? ShopLessCostDialog.OfferCoins() : ShopLessCostDialog.OfferOpals();
            yield break;
        }
        using var busy = new Busy();
        var call = ServerCall.Send(
            _targetMoney switch
            {
                SHOP_SECOND => Shop.BuySecond(_product.ID, _product.ItemCode),
                SHOP_AP => Shop.BuyAP(_product.ID, _product.ItemCode),
                _ => Shop.BuySweets(_product.ID),
            }
        );
        yield return call;
        if (!call.Failed)
            yield return Start(TellOfPurchase("交換しました"));
    }

    IEnumerator<Wait> TellOfPurchase(string message)
    {
        HomeManager.Inst?.HeaderController.Refresh();
        var told = Prompt.Tell(message);
        OnCompleted?.Invoke();
        yield return told;
        if (_targetMoney == SHOP_CANDY)
            HandOverSweets();
        yield return DialogManager.Inst.DeleteDialog(DialogID);
    }

    static void HandOverSweets()
    {
        Time.Scale = 1;
        if (RoomController.Inst is not { } room)
            return;
        room.GiveCandyToCharacter();
        room.SweetsReleased = true;
    }
}
