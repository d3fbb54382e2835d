using static Lumo.DialogManager;

namespace Lumo;

/// <summary>The last question before a piece or a set is bought, the purchase, and the offer to place a set at once.</summary>
public sealed class ShopFurnitureConfirmDialog : BaseDialog
{
    const string PATH = "Screens/Shop/Dialogs/ShopFurnitureConfirmDialog";
    const string PlacePath = "Screens/Shop/Dialogs/AutoFurnitureSetConfirmDialog";

    FurnitureOffer _offer = null!;
    FurnitureShopDialog _shop = null!;

    /// <summary>The offer is paid for. The dialog is still open if placing it has failed, and yes then tries that again.</summary>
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
        Object.Need<Label>("TextConfirm").Text = $"この{(IsFurnitureSet ? "セット" : "家具")}を購入しますか？";
        ShowPicture(this);
    }

    public void OnButtonYes()
    {
        (_shop as ShopFurnitureSetDialog)?.ListSets();
        if (_isBought)
            Start(OfferToPlace());
        else if (Common.Inst.Data.UserSecondCoin.Total < _offer.Price)
            ShopLessCostDialog.OfferCoins();
        else
            Start(Buy());
    }

    public void OnButtonNo()
    {
        (_shop as ShopFurnitureSetDialog)?.ListSets();
        Delete();
    }

    void Delete() => DialogManager.Inst.DeleteDialog(DialogID);

    void ShowPicture(BaseDialog dialog) =>
        FurnitureManager.Inst!.ShowIcon(
            dialog.Object.Need<Image>("ImageTarget"),
            _offer.ID,
            FurnitureManager.SpriteType.UI
        );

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
        _shop.UpdateFurnitureData(pieces, sets);
        Home.HeaderController.Refresh();
        var told = Prompt.Tell("購入しました", DialogSize.S);
        BingoDialog.ShowNews();
        yield return told;
        // Without an answer, a shortcut on the bingo card is closing all dialogs.
        if (IsFurnitureSet && told.Answer is not null)
            yield return Start(OfferToPlace());
        else
            Delete();
    }

    IEnumerator<Wait> OfferToPlace()
    {
        using var busy = new Busy();
        var question = Prompt.Open(
            DialogType.YES_NO,
            new(DialogSize.AUTO) { Content = "今すぐルームに設定しますか？", OnInit = ShowPicture },
            PlacePath
        );
        yield return question;
        if (question.IsYes && Scenes.Get<IRoomEditor>() is { } editor)
        {
            var roomID = editor.GetSelectedRoomID();
            var call = ServerCall.Send(Shop.SetFurnitureSet(roomID, _offer.ID));
            yield return call;
            if (call.Failed)
                yield break;
            var told = Prompt.Tell("設定しました", DialogSize.S);
            editor.ShowRefurnishedRoom(roomID);
            yield return told;
        }
        Delete();
    }
}
