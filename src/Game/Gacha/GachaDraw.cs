using static Lumo.AppDefine;

namespace Lumo;

/// <summary>
/// The steps of one draw that the gacha's screen and its top page share: the question, the purchase and the result. Each
/// of the two plays the animation in between in its own surroundings.
/// </summary>
public sealed class GachaDraw(GachaData catalogue, GachaInfo box, bool isMulti)
{
    const string Complete = "フルコンプリートおめでとう！\n次回むにょら追加をお楽しみに！";
    const string NotEnoughCharacters = "残りのむにょらが不足しています。\n1回ずつ引いてください";
    const string NotEnoughCoins = "コインが不足しています\nコインを購入しますか？";

    readonly bool _useTicket = !isMulti && box.HasTickets;

    public GachaInfo Box => box;

    /// <summary>The player has said yes, and can pay.</summary>
    public bool IsConfirmed { get; private set; }

    /// <summary>How the server has answered.</summary>
    public ResultCode Code { get; private set; } = ResultCode.UNKNOWN;

    /// <summary>None until the server has granted the draw.</summary>
    public GachaResultData? Result { get; private set; }

    /// <summary>The player has left the result by the button that draws again.</summary>
    public bool WantsAnother { get; private set; }

    public static bool IsTutorialDraw => Data.User.TutorialStep == TutorialManager.TUTORIAL_STEP_GACHA;

    static DataAdapter Data => Common.Inst.Data;

    /// <summary>Asks whether to draw, or tells the player why that can't be done.</summary>
    public IEnumerator<Wait> Confirm()
    {
        if (box.Quantity <= 0 || (isMulti && box.Quantity < box.MultiAmount))
        {
            yield return new HomeDialog().Tell(box.Quantity <= 0 ? Complete : NotEnoughCharacters);
            yield break;
        }
        var question = GachaConfirmDialog.Ask(box, _useTicket, isMulti);
        yield return question;
        if (!question.IsYes)
            yield break;
        var cost = isMulti ? Math.Max(box.MultiCost, box.Cost) : box.Cost;
        IsConfirmed = _useTicket || cost <= Data.UserSecondCoin.Total;
        if (!IsConfirmed)
            yield return ShopLessCostDialog.OfferCoins(NotEnoughCoins);
    }

    /// <summary>Sends the draw. Once it is granted, the player's state and the catalogue are up to date.</summary>
    public IEnumerator<Wait> Buy()
    {
        var call = ServerCall.Send(NetManager.Inst.Gacha.Lottery(box.GachaID, isMulti, _useTicket, Take));
        yield return call;
        Code = call.Code;
    }

    /// <summary>Opens the result. The routine ends when the player has left it.</summary>
    public Routine OpenResultDialog()
    {
        var popup = new HomeDialog { Left = FooterEntry.SideBack };
        // In the tutorial a result leads nowhere but back.
        popup.Center = Data.User.IsPastIntro ? new(ButtonName.CenterBuyContinue, DrawAgain) : null;
        return popup.Open<GachaResultDialog>(GachaResultDialog.PATH, dialog => dialog.SetResultData(Result!));

        void DrawAgain()
        {
            WantsAnother = true;
            popup.Close();
        }
    }

    void Take(DBResult? reply)
    {
        if (reply is null)
            return;
        if (_useTicket)
            SendKpiDataForGachaTicket();
        var result = new GachaResultData { gachaNameRoma = box.NameRoma }.SetData(reply);
        box.Quantity -= result.LotCharacterList.Count;
        catalogue.TakeQuantities(reply);
        catalogue.SetTicketAmount(box.TicketItemID, result.TicketAmount);
        if (IsTutorialDraw && reply.ContainsKey("TUTORIAL_STEP"))
            Data.User.TutorialStep = reply.GetValue("TUTORIAL_STEP", 0);
        else if (box.GachaType == GachaType.GACHA_TYPE_SWEET)
            Common.Inst.Attribution.OnSweetGacha();
        if (result.LotCharacterList.Count > 0)
            Result = result;
    }

    void SendKpiDataForGachaTicket()
    {
        var profile = new UserInfoKpiData();
        profile.TellOfChange(
            ResourceManager.ObjectType.Item,
            box.TicketItemID,
            "GachaTicket",
            -1,
            ItemKpiData.L_RSN_CODE.USE_ITEM
        );
        profile.Send();
    }
}
