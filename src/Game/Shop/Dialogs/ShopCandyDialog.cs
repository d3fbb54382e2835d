namespace Lumo;

/// <summary>
/// Offers sweets for a character who waits for one that the player hasn't got. The room's time stands still meanwhile:
/// it goes on when this closes without a purchase, or when the purchase's message is closed.
/// </summary>
public sealed class ShopCandyDialog : BaseDialog
{
    public const string PATH = "Screens/Shop/Dialogs/ShopCandyDialog";

    static readonly Dictionary<int, (string Sprite, string Title, string Body, string Question)> Offers = new()
    {
        [AppDefine.SWEETS_CANDY_ID] = (
            "ui_dialog_icon_ame",
            "アメ",
            "むにょらとちょっとなかよくなれるよ",
            "アメをあげますか?"
        ),
        [AppDefine.SWEETS_CAKE_ID] = (
            "ui_dialog_icon_cake",
            "ケーキ",
            "むにょらとすごくなかよくなれるよ\nさらにギフトがたまごにかわるかも!?",
            "ケーキをあげますか?"
        ),
    };

    ShopSweetsData? _shopSweetsData;
    bool _isBought;

    public CharacterController? SweetsCharacter { get; set; }

    public override void SetWindow(DialogParams param) { }

    public void InitItems(ShopSweetsData shopCandyData)
    {
        var isKnown = Common.Inst.Data.SweetsDataList.Exists(sweets => sweets.ID == shopCandyData.ID);
        if (!isKnown || !Offers.TryGetValue(shopCandyData.ID, out var offer))
        {
            Log.Error("Sweets Dialog初期化失敗しました");
            return;
        }
        _shopSweetsData = shopCandyData;
        var picture = Object.Need<Image>("ItemImage");
        picture.Sprite = ResourceManager.Inst.GetSprite(offer.Sprite);
        picture.SetNativeSize();
        Object.Need<Label>("BoxTitle").Text = offer.Title;
        Object.Need<Label>("BoxContent").Text = offer.Body;
        Object.Need<Label>("ConfirmMessage").Text = offer.Question;
        Object.Need<Label>("TextPrice").Text = $"{shopCandyData.Price}";
    }

    public void OnButtonBuy()
    {
        if (_shopSweetsData is not { } sweets)
            return;
        var product = new ShopFirstData
        {
            ID = sweets.ItemID,
            Amount = sweets.Amount,
            Price = sweets.Price,
        };
        ShopConfirmDialog.Offer(AppDefine.SHOP_CANDY, product, CloseDialogAfterConfirm);
    }

    public void Cancel() => DialogManager.Inst.DeleteDialog(DialogID);

    public override IEnumerator<Wait> Close(DialogManager.CloseType closeType)
    {
        if (!_isBought)
        {
            Time.Scale = 1;
            RoomController.Inst?.SweetsReleased = true;
        }
        return base.Close(closeType);
    }

    void CloseDialogAfterConfirm()
    {
        _isBought = true;
        DialogManager.Inst.DeleteDialog(DialogID);
    }
}
