using static Lumo.DialogManager;

namespace Lumo;

/// <summary>Sells a gift for the friend whose room is being visited. It closes when the server has answered a purchase.</summary>
public sealed class SendMysteryGiftDialog : BaseDialog
{
    public const string PATH = "Screens/FriendRoom/Dialogs/SendMysteryGiftDialog";

    /// <summary>Why a gift was not sent. Any other outcome says that it was.</summary>
    public const int FRIEND_GIFT_FULL = 1;
    public const int FRIEND_CHARACTER_COMPLETE = 2;

    const int LongestName = 8;
    const int RefusalFontSize = 33;

    int _price;
    string _url = "";
    string _friendName = "";

    public int RecieverID { get; set; }
    public string RecieverMID { get; set; } = "";
    public ButtonController SendButton { get; set; } = null!;

    public static bool IsSent(int outcome) => outcome is not (FRIEND_GIFT_FULL or FRIEND_CHARACTER_COMPLETE);

    /// <summary>Tells the player what became of a gift.</summary>
    public static HomeDialog TellOutcome(int outcome, string friendName)
    {
        var name = friendName.Length > LongestName ? friendName[..LongestName] + "..." : friendName;
        DialogParams param = new(DialogSize.SS) { Tags = false };
        (param.Content, param.FontSize) = outcome switch
        {
            FRIEND_GIFT_FULL => (
                $"{name}さんは\n受け取りボックスがいっぱいだよ\nまた今度プレゼントしてあげてね",
                RefusalFontSize
            ),
            FRIEND_CHARACTER_COMPLETE => ($"{name}さんは\nカミサマをコンプリート済みだよ", RefusalFontSize),
            _ => ($"{name}さんに\n友だちギフトを送りました！", param.FontSize),
        };
        var message = new HomeDialog();
        message.Tell(param);
        return message;
    }

    /// <summary>Nothing can be sent until the server has named the price.</summary>
    public override void Open(DialogType buttonType, DialogParams param)
    {
        base.Open(buttonType, param);
        SendButton.Disable(setColor: true);
        ServerCall.Send(NetManager.Inst.Room.GetMysteryGiftDialogData(TakeOffer));
    }

    public void SetUserIconAndName(string url, string name)
    {
        Object.Need<Label>("TextName").Text = _friendName = name;
        Object.Need<WebPicture>("ImageUserIcon").Show(url);
    }

    /// <summary>Shows who may be in a gift.</summary>
    public void OnClickEventContentButton() => ImageDisplayDialog.Show(_url);

    public void OnClickSendButton()
    {
        if (Common.Inst.Data.UserFirstCoin.Total < _price)
            ShopLessCostDialog.OfferOpals();
        else
            MysteryGiftConfirmDialog.Ask(_price, onYes: question => Start(BuyAndSend(question)));
    }

    void TakeOffer(DBResult? result)
    {
        if (result is null)
            Log.Warning("Get MysteryGift Failed!");
        if (result is null || IsGone)
            return;
        var timesLeft = result.GetValue("MYSTERY_GIFT_TIMES_CAN_SEND", 0);
        (_price, _url) = (result.GetValue("MYSTERY_GIFT_PRICE", 0), result.GetValue("MYSTERY_GIFT_LIST_URL", ""));
        Object.Need<Label>("SendTimesText").Text = $"{timesLeft}";
        Object.Need<Label>("PriceText").Text = $"{_price}";
        if (timesLeft > 0)
            SendButton.Enable(setColor: true);
    }

    /// <summary>If the command fails, the question stays for another try.</summary>
    IEnumerator<Wait> BuyAndSend(BaseDialog question)
    {
        var outcome = 0;
        var call = ServerCall.Send(
            NetManager.Inst.Shop.BuyAndSendMysteryGift(RecieverID, RecieverMID, result =>
                outcome = result?.GetValue("USER_PRESENT_FULL", 0) ?? 0
            )
        );
        yield return call;
        if (call.Failed)
            yield break;
        HomeManager.Inst!.HeaderController.Refresh();
        var message = TellOutcome(outcome, _friendName);
        yield return Wait.Until(() => message.Dialog is not null);
        DialogManager.Inst.DeleteDialog(question.DialogID);
        DialogManager.Inst.DeleteDialog(DialogID);
    }
}
