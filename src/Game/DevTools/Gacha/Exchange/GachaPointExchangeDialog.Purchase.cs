/*
 * Carries a purchase from the selected offer to the player's data: a question, the request to the
 * server, the reply taken in by kind, the new balance, and a closing notice. The received thing is
 * taken in before the balance is shown, because the cells then look up whether they are sold out.
 * The selection, the cells and the gacha data are shared with the rest of the dialog.
 */
using static Lumo.ResourceManager;

namespace Lumo;

public sealed partial class GachaPointExchangeDialog
{
    /// <summary>By kind of offer: the word for it, the reply's key, and what takes that into the player's state.</summary>
    static readonly Dictionary<int, (string Word, string Key, Action<int, DBResult> Take)> Kinds = new()
    {
        [ObjectType.Character] = ("むにょら", "CHARACTER", TakeCharacter),
        [ObjectType.Furniture] = ("家具", "FURNITURE", TakeFurniture),
        [ObjectType.Item] = ("アイテム", "ITEM", TakeItem),
    };

    /// <summary>Told the new balance.</summary>
    public Action<int>? OnFinishExchange { get; set; }

    static DataAdapter Data => Common.Inst.Data;

    public void OpenExchangeConfirmDialog()
    {
        // The offer is held from here on, so question and request speak of the same one even if
        // the selection changes.
        if (_selected?.Offer is not { } offer)
            return;
        var question = new HomeDialog { Center = null };
        question.OnAnswer = answer =>
        {
            if (answer == DialogManager.InputType.YES)
                Start(ExchangeProcess(offer, question));
            else
                question.Close();
        };
        question.Open<ExchangeQuestion>(
            offer is ExchangCharacterInfo ? GachaExchangeCharacterDialog.PATH : GachaExchangeConfirmDialog.PATH,
            dialog => dialog.Init(offer, _gachaData.GachaPoint),
            title: "ポイント交換",
            DialogManager.DialogType.YES_NO
        );
    }

    /// <summary>After a failure the question stays open, for another try.</summary>
    IEnumerator<Wait> ExchangeProcess(ExchangeInfo offer, HomeDialog question)
    {
        // Filled only by the reply's callback. Still null after the wait means that nothing was
        // bought, and neither balance nor data is touched.
        DBResult? result = null;
        yield return ServerCall.Send(NetManager.Inst.Gacha.PointExchange(offer.ID, reply => result = reply));
        if (result is null)
            yield break;
        // The indexer throws for an unknown key, so a new kind of offer needs its entry in Kinds.
        var (word, key, take) = Kinds[offer.ObjectType];
        if (result.GetNestResult(key) is { } received)
            take(offer.ObjectID, received);
        ShowBalance(result.GetValue("GACHA_POINT", 0));
        new MoneyKpiData().Send();
        new UserInfoKpiData().Send();
        yield return question.Close();
        new HomeDialog().Tell(
            new DialogParams(DialogSize.AUTO) { Title = "ポイント交換", Content = $"ポイントで{word}を交換しました" }
        );
    }

    void ShowBalance(int points)
    {
        _gachaData.GachaPoint = Data.GachaPoint = points;
        TextGachaPoint.Text = $"{points}pt";
        _itemList.ForEach(static cell => cell.Refresh());
        if (_selected is { IsSoldOut: true })
            ButtonExchange.Hide();
        OnFinishExchange?.Invoke(points);
    }

    static void TakeCharacter(int id, DBResult r)
    {
        // An owned character only has its skill growth updated; a new one is added only if the
        // reply carries an ID.
        if (Data.GetCharacterData(id) is { } owned)
            owned.SetSkillGrowth(r);
        else if (r.ContainsKey("ID"))
            Data.TakeCharacter(r);
    }

    static void TakeFurniture(int id, DBResult r) => Data.UserFurnitureDataList.Add(new UserFurnitureData().SetData(r));

    static void TakeItem(int id, DBResult r)
    {
        // The reply's amount is the new total, not an addition: with 3 owned and a reply of 5, the
        // player has 5. Without an amount the old one stays.
        if (Data.GetUserItemData(id) is { } owned)
            owned.Amount = r.GetValue("AMOUNT", owned.Amount);
        else
            Data.UserItemDataList.Add(new UserItemData().SetData(r));
    }
}
