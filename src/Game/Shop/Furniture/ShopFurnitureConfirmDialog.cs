using static Lumo.DialogManager;

namespace Lumo;

/// <summary>The last question before a piece or a set is bought, the purchase, and the offer to place a set at once.</summary>
public sealed class ShopFurnitureConfirmDialog : BaseDialog
{
    const string PATH = "Screens/Shop/Dialogs/ShopFurnitureConfirmDialog";
    const string DONE_PATH = "Screens/Shop/Dialogs/FurnitureDoneDialog";
    const string PLACE_PATH = "Screens/Shop/Dialogs/AutoFurnitureSetConfirmDialog";

    FurnitureOffer _offer = null!;
    FurnitureShopDialog _shop = null!;

    /// <summary>The offer is paid for. The dialog comes back only if placing it has failed, and yes then tries that again.</summary>
    bool _isBought;

    static ShopControllerAccessor Shop => NetManager.Inst.Shop;
    static HomeManager Home => HomeManager.Inst!;

    bool IsFurnitureSet => _shop is ShopFurnitureSetDialog;

    public static void Ask(FurnitureOffer offer, FurnitureShopDialog shop) =>
        Prompt.Open<ShopFurnitureConfirmDialog>(PATH, DialogType.NONE, dialog => dialog.Init(offer, shop));

    /// <summary>Yes and no are this dialog's own: neither is an answer to its opener.</summary>
    public override void Open(DialogType buttonType, DialogParams param) { }

    public void Init(FurnitureOffer offer, FurnitureShopDialog shop)
    {
        (_offer, _shop) = (offer, shop);
        Object.Need<Label>("TextName").Text = offer.Name;
        Object.Need<Label>("TextPrice").Text = $"{offer.Price}";
        Object.Need<Label>("TextConfirm").Text = $"この {(IsFurnitureSet ? "セット" : "かぐ")}を かいますか？";
        ShowPicture(this);
    }

    public void OnButtonYes()
    {
        (_shop as ShopFurnitureSetDialog)?.ListSets();
        if (_isBought)
            _shop.Start(OfferToPlace());
        else if (Common.Inst.Data.UserSecondCoin.Total < _offer.Price)
            ShopLessCostDialog.OfferCoins();
        else
            _shop.Start(Buy());
    }

    public void OnButtonNo()
    {
        (_shop as ShopFurnitureSetDialog)?.ListSets();
        Delete();
    }

    Routine Delete() => DialogManager.Inst.DeleteDialog(DialogID);

    void ShowPicture(BaseDialog dialog) =>
        FurnitureManager.Inst!.ShowIcon(
            dialog.Object.Need<Image>("ImageTarget"),
            _offer.ID,
            FurnitureManager.SpriteType.UI
        );

    /// <summary>A single piece is placed by the player, and so the notice of its purchase says where.</summary>
    void ShowPurchase(BaseDialog dialog)
    {
        ShowPicture(dialog);
        dialog.Object.Need("Hint").Active = !IsFurnitureSet;
    }

    static Prompt Show(string path, DialogType buttons, string text, Action<BaseDialog> fill) =>
        Prompt.Open(buttons, new(DialogSize.AUTO) { Content = text, OnInit = fill }, path);

    IEnumerator<Wait> Buy()
    {
        using var busy = new Busy();
        List<ShopFurnitureData> pieces = [];
        List<ShopFurnitureSetData> sets = [];
        var call = ServerCall.Send(
            IsFurnitureSet ? Shop.BuyFurnitureSet(_offer.ID, pieces, sets) : Shop.BuyFurniture(_offer.ID, pieces)
        );
        yield return call;
        if (call.Failed)
            yield break;
        _isBought = true;
        StepAside(isAside: true);
        _shop.UpdateFurnitureData(pieces, sets);
        Home.HeaderController.Refresh();
        BingoDialog.ShowNews(after: _shop.Start(TellOfPurchase()));
    }

    IEnumerator<Wait> TellOfPurchase()
    {
        using var busy = new Busy();
        SoundManager.Inst.PlayOnceLoaded(AppDefine.SE.PURCHASE);
        var told = Show(DONE_PATH, DialogType.OK, "購入しました", ShowPurchase);
        yield return told;
        // Without an answer, all dialogs are being closed.
        if (IsFurnitureSet && told.Answer is not null)
            yield return _shop.Start(OfferToPlace());
        else
            yield return Delete();
    }

    IEnumerator<Wait> OfferToPlace()
    {
        using var busy = new Busy();
        StepAside(isAside: true);
        var question = Show(PLACE_PATH, DialogType.YES_NO, "今すぐルームに設定しますか？", ShowPicture);
        yield return question;
        if (question.IsYes && Scenes.Get<IRoomEditor>() is { } editor)
        {
            var roomID = editor.GetSelectedRoomID();
            var call = ServerCall.Send(Shop.SetFurnitureSet(roomID, _offer.ID));
            yield return call;
            if (call.Failed)
            {
                StepAside(isAside: false);
                yield break;
            }
            Delete();
            yield return editor.Start(editor.Unveil(roomID));
        }
        else
            yield return Delete();
    }
}
